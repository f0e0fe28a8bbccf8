/*
 * Lists community links by language: once the base class has done its own step, CalcData files
 * each row under the languages it names, and the two lookups read that index.
 */
namespace Brimoth;

/// <summary>Where the players of a language meet.</summary>
public sealed class DesignFanCommunity() : KeyTable<int, DesignFanCommunity.Data>(r => new Data(r), row => row.Name)
{
    /// <summary>By the language's name.</summary>
    public readonly Dictionary<string, List<Data>> _dicLanguage = [];

    public List<Data>? GetLanguageData(string language) => _dicLanguage.GetValueOrDefault(language);

    public bool IsLanguageData(string language) => _dicLanguage.ContainsKey(language);

    public override void CalcData()
    {
        base.CalcData();
        // The dictionary is kept across calls, so without this a second run would list the rows
        // twice.
        _dicLanguage.Clear();
        foreach (var row in _data)
        {
            foreach (var language in row.language)
            {
                GetOrAddList(_dicLanguage, language).Add(row);
            }
        }
    }

    public sealed class Data(RowReader r)
    {
        /// <summary>A text number.</summary>
        public readonly int Name = r.Int("Name");
        public readonly string link = r.Text("link");
        public readonly List<string> language = r.Texts("language");
    }
}
