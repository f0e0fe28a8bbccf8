using System.Numerics;

namespace Brimoth;

/// <summary>
/// Marsaglia's multiply-with-carry generator, whatever its name says. Client and server draw the same rolls from the same
/// seed, so neither constants nor the number of steps a draw costs may change.
/// </summary>
public sealed class Xorshift(int seed)
{
    private ulong _x = seed == 0 ? 1 : (uint)seed;
    private ulong _y = 362436069;
    private ulong _z = 77465321;
    private ulong _c = 13579;

    /// <summary>0 to <paramref name="maxValue"/> - 1; a maximum of 1 costs no step.</summary>
    public int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(maxValue, 1);
        var bits = BitOperations.Log2((uint)maxValue);
        if (BitOperations.IsPow2(maxValue))
        {
            return Draw(bits);
        }

        int value;
        do
        {
            value = Draw(bits + 1);
        }
        while (value >= maxValue);
        return value;
    }

    private int Draw(int bits)
    {
        if (bits == 0)
        {
            return 0;
        }

        var value = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            value |= (uint)(Step() & 0xFF) << shift;
        }

        return (int)(value >> (32 - bits));
    }

    private ulong Step()
    {
        var t = unchecked((916905990 * _x) + _c);
        _x = _y;
        _y = _z;
        _c = t >> 32;
        _z = t & uint.MaxValue;
        return _z;
    }
}
