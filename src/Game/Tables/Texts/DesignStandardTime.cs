using System.Globalization;

namespace Brimoth;

/// <summary>How a language's players read times and large numbers.</summary>
public sealed class DesignStandardTime()
    : KeyTable<SupportLanguage.Language, DesignStandardTime.Data>(r => new Data(r), row => row._language)
{
    private const int DateFormat = 57519;
    private const int PeriodFormat = 57520;

    /// <summary>Languages whose players see no full-screen ads.</summary>
    public readonly List<SupportLanguage.Language> _interstitialFilters = [];

    /// <summary>A time of the game clock as that language's players read it, and maybe its zone.</summary>
    public string GetStandardTime(SupportLanguage.Language language, DateTime time, bool writeUTC) =>
        GetData(language) is { } row ? $"{FormatTime(row, time)} {Zone(row, writeUTC)}" : "";

    public string GetStandardTime(SupportLanguage.Language language, DateTime start, DateTime end, bool writeUTC) =>
        GetData(language) is { } row
            ? Texts.Format(PeriodFormat, FormatTime(row, start), FormatTime(row, end), Zone(row, writeUTC))
            : "";

    /// <summary>What the clocks of that language's players show at a time of the game clock.</summary>
    public DateTime ToLocal(SupportLanguage.Language language, DateTime time) => GetData(language) is { } row ? ToLocal(row, time) : time;

    /// <summary>Such as "(UTC+9)".</summary>
    public string GetZone(SupportLanguage.Language language) => GetData(language) is { } row ? Zone(row, writeUTC: true) : "";

    public override void CalcData()
    {
        base.CalcData();
        _interstitialFilters.Clear();
        for (var i = 0; i < _data.Count; i++)
        {
            var row = _data[i];
            if (row._interstitialFilter && !_interstitialFilters.Contains(row._language))
            {
                _interstitialFilters.Add(row._language);
            }

            if (_dicData[row._language] == row)
            {
                row._addMinutes = ParseOffsetMinutes(row, i + 1);
            }
        }
    }

    private static string FormatTime(Data row, DateTime time) =>
        ToLocal(row, time).ToString(Texts.Get(DateFormat), CultureInfo.InvariantCulture);

    private static DateTime ToLocal(Data row, DateTime time)
    {
        // Open ends of a period are the minimum and maximum dates, which must not overflow.
        var shift = TimeSpan.FromMinutes(row._addMinutes - (Util.GameClockUtcOffsetHours * 60));
        return new DateTime(Math.Clamp(time.Ticks + shift.Ticks, 0, DateTime.MaxValue.Ticks));
    }

    private static string Zone(Data row, bool writeUTC) =>
        writeUTC ? $"(UTC{(row._addMinutes == 0 ? "" : row._strUTCVariables)})" : "";

    /// <summary>"0", or a sign, hours and maybe minutes: "+9", "-3:30".</summary>
    private int ParseOffsetMinutes(Data row, int number)
    {
        var text = row._strUTCVariables.Trim();
        if (text == "0")
        {
            return 0;
        }

        if (text.Length < 2)
        {
            throw new TableException(GetType().Name, number, "utc", $"_strUTCVariables.Length <= 1 ( id:{row._id} )");
        }

        var colon = text.IndexOf(':');
        var minutes = colon < 1 ? Number(text[1..]) * 60 : (Number(text[1..colon]) * 60) + Number(text[(colon + 1)..]);
        return text.Contains('-') ? -minutes : minutes;

        int Number(string piece) => int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new TableException(GetType().Name, number, "utc", $"\"{piece}\" is not an integer.");
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly SupportLanguage.Language _language =
            Enum.TryParse<SupportLanguage.Language>(r.Text("language"), ignoreCase: true, out var language) && Enum.IsDefined(language)
                ? language
                : throw r.Error("language", $"\"{r.Text("language")}\" is not a language.");

        public readonly string _strUTCVariables = r.Text("utc");
        public readonly bool _interstitialFilter = r.Flag("interstitialFilter");

        // ---- Large numbers: how digits are grouped, from which length on, and the texts that name the units

        public readonly List<int> _unitNumber = r.Ints("unitNumber");
        public readonly List<int> _unitMinNumber = r.Ints("unitMinNumber");
        public readonly List<int> _unitText = r.Ints("unitText");

        /// <summary>From UTC.</summary>
        public int _addMinutes { get; internal set; }
    }
}
