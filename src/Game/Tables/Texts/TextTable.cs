namespace Brimoth;

/// <summary>Numbered texts with one column a language. The language is asked for again at every lookup.</summary>
public abstract class TextTable() : KeyTable<int, TextTable.Data>(r => new Data(r), row => row._id)
{
    /// <summary>By the number of the language; English also serves for all that have no column of their own.</summary>
    private static readonly string[] Columns =
    [
        "", "english", "french", "german", "hindi", "indonesian", "italian", "portuguese", "russian", "spanish", "thai", "turkish",
        "vietnamese", "korean", "chinese", "chinese_Simple", "japanese",
    ];

    /// <summary>In the current language; empty when there is no such text.</summary>
    public string GetString(int id) => _dicData.TryGetValue(id, out var row) ? row._value : "";

    /// <summary>The Korean cell as it stands.</summary>
    public string GetKorean(int id) => _dicData.TryGetValue(id, out var row) ? row._value_korean : "";

    public sealed class Data
    {
        public readonly int _id;
        private readonly string[] _values = new string[Columns.Length];

        public Data(RowReader r)
        {
            _id = r.Int("id");
            for (var i = 1; i < Columns.Length; i++)
            {
                _values[i] = r.Text(Columns[i]);
            }
        }

        public string _value_korean => _values[(int)SupportLanguage.Language.Korean];

        public string _value => GetLanguageValue();

        /// <summary>The server has no settings and reads English.</summary>
        public string GetLanguageValue() =>
            GetLanguageValue(App.IsRunning ? Option.GetLanguage() : SupportLanguage.Language.English);

        /// <summary>English where that language has nothing.</summary>
        public string GetLanguageValue(SupportLanguage.Language language) =>
            (uint)language < (uint)_values.Length && _values[(int)language] is { Length: > 0 } text
                ? text
                : _values[(int)SupportLanguage.Language.English];
    }
}
