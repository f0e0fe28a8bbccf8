namespace Brimoth;

public static class StringExtensions
{
    /// <summary>One or more decimal digits and nothing else.</summary>
    public static bool IsNumeric(this string text) => text.Length > 0 && text.All(char.IsDigit);
}
