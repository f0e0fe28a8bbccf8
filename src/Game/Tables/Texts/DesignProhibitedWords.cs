using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>For names.</summary>
public sealed class DesignProhibitedWords : WordTable
{
    /// <summary>True when the text must be refused.</summary>
    public bool CheckProhibitedWords(string text)
    {
        try
        {
            return _data.Exists(row => row.Pattern?.IsMatch(text) == true);
        }
        catch (RegexMatchTimeoutException)
        {
            return true;
        }
    }
}
