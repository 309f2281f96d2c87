#include "framework/utils/noise/Noise.h"

namespace Qorv {
namespace {

// These skew space so that its cubes, cut into six simplexes each, become regular, and back.
constexpr double F3 = 1.0 / 3, G3 = 1.0 / 6;

// A negative whole number gives one less: the other of the two cells that meet there.
int Floor(double value) {
    return value >= 0 ? int(value) : int(value) - 1;
}

} // namespace

const std::array<std::uint8_t, Noise::RandomSize> Noise::Source = {
    151, 160, 137, 91,  90,  15,  131, 13,  201, 95,  96,  53,  194, 233, 7,   225, 140, 36,  103, 30,  69,  142,
    8,   99,  37,  240, 21,  10,  23,  190, 6,   148, 247, 120, 234, 75,  0,   26,  197, 62,  94,  252, 219, 203,
    117, 35,  11,  32,  57,  177, 33,  88,  237, 149, 56,  87,  174, 20,  125, 136, 171, 168, 68,  175, 74,  165,
    71,  134, 139, 48,  27,  166, 77,  146, 158, 231, 83,  111, 229, 122, 60,  211, 133, 230, 220, 105, 92,  41,
    55,  46,  245, 40,  244, 102, 143, 54,  65,  25,  63,  161, 1,   216, 80,  73,  209, 76,  132, 187, 208, 89,
    18,  169, 200, 196, 135, 130, 116, 188, 159, 86,  164, 100, 109, 198, 173, 186, 3,   64,  52,  217, 226, 250,
    124, 123, 5,   202, 38,  147, 118, 126, 255, 82,  85,  212, 207, 206, 59,  227, 47,  16,  58,  17,  182, 189,
    28,  42,  223, 183, 170, 213, 119, 248, 152, 2,   44,  154, 163, 70,  221, 153, 101, 155, 167, 43,  172, 9,
    129, 22,  39,  253, 19,  98,  108, 110, 79,  113, 224, 232, 178, 185, 112, 104, 218, 246, 97,  228, 251, 34,
    242, 193, 238, 210, 144, 12,  191, 179, 162, 241, 81,  51,  145, 235, 249, 14,  239, 107, 49,  192, 214, 31,
    181, 199, 106, 157, 184, 84,  204, 176, 115, 121, 50,  45,  127, 4,   150, 254, 138, 236, 205, 93,  222, 114,
    67,  29,  24,  72,  243, 141, 128, 195, 78,  66,  215, 61,  156, 180};

const std::array<Vector3, 12> Noise::Grad3 = {{{1, 1, 0},
                                               {-1, 1, 0},
                                               {1, -1, 0},
                                               {-1, -1, 0},
                                               {1, 0, 1},
                                               {-1, 0, 1},
                                               {1, 0, -1},
                                               {-1, 0, -1},
                                               {0, 1, 1},
                                               {0, -1, 1},
                                               {0, 1, -1},
                                               {0, -1, -1}}};

// Only the seed's four bytes combined count, so some seeds give the same noise.
void Noise::Randomize(int seed) {
    const auto bits = std::uint32_t(seed);
    const auto mask = std::uint8_t(bits ^ bits >> 8 ^ bits >> 16 ^ bits >> 24);
    for (int index = 0; index < RandomSize; ++index)
        random_[index] = random_[index + RandomSize] = Source[index] ^ mask;
}

float Noise::Evaluate(Vector3 point) const {
    const double skew = (double(point.x) + point.y + point.z) * F3;
    const int i = Floor(point.x + skew), j = Floor(point.y + skew), k = Floor(point.z + skew);
    const double unskew = (double(i) + j + k) * G3;
    const double x = point.x - (i - unskew), y = point.y - (j - unskew), z = point.z - (k - unskew);

    // From the cell's near corner to its far one, the simplex goes along the longest axis first. This counts for each
    // axis the others that come after it.
    const int xRank = (x >= y) + (x >= z), yRank = (x < y) + (y >= z), zRank = (x < z) + (y < z);
    double sum = 0;
    for (int corner = 0; corner < 4; ++corner) {
        const int di = xRank >= 3 - corner, dj = yRank >= 3 - corner, dk = zRank >= 3 - corner;
        const double dx = x - di + corner * G3, dy = y - dj + corner * G3, dz = z - dk + corner * G3;
        const double nearness = 0.6 - dx * dx - dy * dy - dz * dz;
        if (nearness <= 0) continue;
        const Vector3 gradient = GradientAt(i + di, j + dj, k + dk);
        sum += nearness * nearness * nearness * nearness * (gradient.x * dx + gradient.y * dy + gradient.z * dz);
    }
    return 32 * float(sum);
}

Vector3 Noise::GradientAt(int i, int j, int k) const {
    return Grad3[random_[(i & 255) + random_[(j & 255) + random_[k & 255]]] % Grad3.size()];
}

} // namespace Qorv
