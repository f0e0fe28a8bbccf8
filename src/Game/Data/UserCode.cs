namespace Brimoth;

/// <summary>
/// The eight characters by which players name one another: the user id in base 36, mixed with characters taken from the
/// time of creation. Game and server must share the alphabet.
/// </summary>
public static class UserCode
{
    /// <summary>The digit of value i stands at i.</summary>
    public const string _decimal36Table = "0QX7MFB4KZ9TW1HRD6PN3YCJ8VAGS5LEU2IO";

    public static string EncodeDecimal(long number, int radix)
    {
        if (radix > _decimal36Table.Length)
        {
            return "";
        }

        Span<char> digits = stackalloc char[64];
        var at = digits.Length;
        do
        {
            digits[--at] = _decimal36Table[(int)(number % radix)];
            number /= radix;
        }
        while (number > 0);

        return new string(digits[at..]);
    }

    public static int DecodeDecimal(string text, int radix)
    {
        var value = 0;
        foreach (var digit in text)
        {
            value = unchecked((value * radix) + GetDecodeIndex(char.ToUpperInvariant(digit)));
        }

        return value;
    }

    /// <summary>-1 for a character that is no digit.</summary>
    public static int GetDecodeIndex(char digit) => _decimal36Table.IndexOf(digit);

    public static string GetUserCode(int userId, DateTime createTime)
    {
        var id = EncodeDecimal(userId, 36).PadLeft(5, _decimal36Table[0]);
        var day = EncodeDecimal(createTime.Day, 36)[0];
        var (first, second) = createTime.Millisecond switch
        {
            < 10 and var ms => (ms, 0),
            < 100 and var ms => (ms / 10, ms % 10),
            var ms => (ms / 100, ms / 10 % 10),
        };
        return new string([_decimal36Table[first], id[4], id[2], id[0], day, id[1], id[3], _decimal36Table[second]]);
    }

    /// <summary>0 for an invalid code.</summary>
    public static int GetUserIDFromUserCode(string code)
    {
        if (code.Length != 8)
        {
            return 0;
        }

        var id = new string([code[3], code[5], code[2], code[6], code[1]]);
        return id.All(c => GetDecodeIndex(char.ToUpperInvariant(c)) >= 0) ? DecodeDecimal(id, 36) : 0;
    }
}
