using System.Globalization;

namespace Brimoth;

/// <summary>Configuration values that the game server sends, each for a time.</summary>
public static class DBGameConfig
{
    /// <summary>In the order of the server.</summary>
    public static readonly List<Data> _list = [];

    /// <summary>The first row of the key, also while another one is valid.</summary>
    public static Data? Get(string key) => _list.Find(row => row._key == key);

    /// <summary>Empty without a valid row.</summary>
    public static string GetStr(string key) => Get(key)?._strValue ?? "";

    public static int GetInt(string key) => Get(key)?._value ?? 0;

    public sealed class Data
    {
        public string _key = "";
        public DateTime _startTime;
        public DateTime _endTime;
        public string _rawValue = "";
        public bool _isActive;

        public bool IsActive => _isActive && Util.GetCurrentTime().IsBetween(_startTime, _endTime);

        public string _strValue => IsActive ? _rawValue : "";

        public int _value => int.TryParse(_strValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;
    }
}
