using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>Patterns of prohibited words. An invalid pattern is logged and skipped.</summary>
public abstract class WordTable : Table<WordTable.Data>
{
    /// <summary>
    /// Patterns come from tables and the input from players, so matching needs a timeout: a long one, as a busy machine may need a
    /// tenth of a second for a harmless name.
    /// </summary>
    public static readonly TimeSpan MatchTimeout = TimeSpan.FromSeconds(1);

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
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
