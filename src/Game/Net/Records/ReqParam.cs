namespace Brimoth;

/// <summary>Base of every request record.</summary>
public class ReqParam : WWWParam
{
    public Version _version = Version.Current;
    public ePlatform _ePlatForm = ePlatform.aos;

    /// <summary>The chosen language, a number of <c>SupportLanguage.Language</c>.</summary>
    public int _nLangType;
    public string _langCode = "";
    public string _countryCode = "";
    public string _clientUDID = "";
    public List<EventBuffGroup> _activeBuffGroup = [];

    /// <summary>The player holds as much gold as there can be.</summary>
    public bool _isGoldLimit;
    public bool _isSleepMode;
    public int _TestDelayMilliseconds;
}

public enum ePlatform
{
    none = 0,
    aos = 1,
    ios = 2,
    ios_sandbox = 3,
    one_store = 4,
    one_store_developer = 5,
    size = 6,
}
