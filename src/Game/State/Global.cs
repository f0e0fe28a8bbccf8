namespace Brimoth;

/// <summary>The state of the signed-in player.</summary>
public sealed class Global
{
    private static Global? _instance;

    public CUser _User = new();

    /// <summary>Set while the player is banned from the chat.</summary>
    public BlockInfo? _blockChatInfo;

    /// <summary>The connect time before the one of this login.</summary>
    public DateTime _prevConnectTimeFirst = new(9999, 1, 1);
    public string _systemLocaleLanguage = "";
    public string _systemLocaleCountry = "";
    public bool _isJoinedGuild;

    /// <summary>Position of the next kill reward in the table of drawn numbers.</summary>
    public int _randomSeed = 1;

    /// <summary>Null until the login has brought them.</summary>
    public Dictionary<RandomSeed.eType, RandomSeed>? _randomSeeds;

    public static Global Instance => _instance ??= new Global();

    // ---- Ids of the account on this device

    public static string LoginID
    {
        get => Option.GetOption(Option.OptionType.LoginID, "");
        set => Option.SetOption(Option.OptionType.LoginID, value);
    }

    public static string GoogleID
    {
        get => Option.GetOption(Option.OptionType.GoogleID, "");
        set => Option.SetOption(Option.OptionType.GoogleID, value);
    }

    public static string AppleID
    {
        get => Option.GetOption(Option.OptionType.AppleID, "");
        set => Option.SetOption(Option.OptionType.AppleID, value);
    }

    /// <summary>Runs at each start of the title scene.</summary>
    public void Init()
    {
        _User = new CUser();
        _blockChatInfo = null;
        _isJoinedGuild = false;
        _randomSeed = 1;
        _randomSeeds = null;
        InitSystemLocale();
    }

    public void InitSystemLocale()
    {
        _systemLocaleLanguage = SystemLanguageHelper.GetSystemLanguage();
        _systemLocaleCountry = SystemLanguageHelper.GetLocaleCountry();
    }

    public int GetUserLevel() => _User._level;

    /// <summary>A guest's login id; one that is stored stays.</summary>
    public static void MakeGuestID()
    {
        if (LoginID.Length == 0)
        {
            LoginID = Guid.NewGuid().ToString();
        }
    }

    public void LoginToServer()
    {
        Log.Normal("Login to the server begins.");
        if (LoginID.Length == 0)
        {
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, 53752, callBackTitle);
            return;
        }

        WebConnector.Login();
    }

    /// <summary>The player no longer belongs to a guild.</summary>
    public void DisconnectGuild() => _isJoinedGuild = false;

    private static void callBackTitle(Node box, UIButton button)
    {
        WebConnector.Stop();
        SceneDirector.ChangeScene("Title", SceneDirector.LoadingType.FadeEffect);
        MsgBox.Instance.Close(box);
    }
}
