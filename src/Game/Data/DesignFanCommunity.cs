/*
 * Indexes the community rows in CalcData, once by the number in Name and once by language, so that
 * a row naming several languages is found under each of them. The lookups only read these indexes:
 * they find nothing before CalcData has run, and answer null or false for an unknown key.
 */
namespace Brimoth;

/// <summary>Where the players of a language meet.</summary>
public sealed class DesignFanCommunity : Table<DesignFanCommunity.Data>
{
    public Dictionary<int, Data> _dicData = [];

    /// <summary>By the language's name.</summary>
    public readonly Dictionary<string, List<Data>> _dicLanguage = [];

    public Data? GetData(int name) => _dicData.GetValueOrDefault(name);

    public List<Data>? GetLanguageData(string language) => _dicLanguage.GetValueOrDefault(language);

    public bool IsLanguageData(string language) => _dicLanguage.ContainsKey(language);

    public override void CalcData()
    {
        _dicData = First(r => r.Name);
        // The dictionary is refilled in place, so without this a second run would append the rows
        // again.
        _dicLanguage.Clear();
        foreach (var row in _data)
        {
            foreach (var language in row.language)
            {
                // Rows A (ko, en) and B (en) give ko: A and en: A, B, in table order.
                if (!_dicLanguage.TryGetValue(language, out var rows))
                {
                    _dicLanguage[language] = rows = [];
                }

                rows.Add(row);
            }
        }
    }

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        /// <summary>A text.</summary>
        public readonly int Name = r.Int("Name");
        public readonly string link = r.Text("link");
        public readonly List<string> language = r.Texts("language");
    }
}
