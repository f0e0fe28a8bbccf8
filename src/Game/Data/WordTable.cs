using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>Patterns of prohibited words. An invalid pattern is logged and skipped.</summary>
public abstract class WordTable : Table<WordTable.Data>
{
    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        // The input comes from players, so matching needs a timeout.
        private static readonly TimeSpan MatchTimeout = TimeSpan.FromMilliseconds(50);

        public readonly string _value = r.Text("value");
        private Lazy<Regex?>? _pattern;

        internal Regex? Pattern => LazyInitializer.EnsureInitialized(ref _pattern, () => new(Read)).Value;

        private Regex? Read()
        {
            try
            {
                return new Regex(_value, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant, MatchTimeout);
            }
            catch (ArgumentException)
            {
                Log.Normal(_value);
                return null;
            }
        }
    }
}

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

/// <summary>For the chat.</summary>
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
