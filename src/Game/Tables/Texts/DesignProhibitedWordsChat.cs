using System.Text.RegularExpressions;

namespace Brimoth;

public sealed class DesignProhibitedWordsChat : WordTable
{
    private const string Mask = "***";

    /// <summary>The text with every match masked; later patterns see what earlier ones left.</summary>
    public string CheckProhibitedWords(string text)
    {
        try
        {
            return _data.Aggregate(text, (left, row) => row.Pattern?.Replace(left, Mask) ?? left);
        }
        catch (RegexMatchTimeoutException)
        {
            return Mask;
        }
    }
}
