/*
 * Fills and serves the settings popup. InitPopup reads the stored options, the configuration and
 * the account into both tabs. Button presses then arrive in Message, which picks the action by
 * node names, while the switches and the sleep slider have handlers of their own that write to
 * their option at once. UpdatePlatformState draws the account link at the start, and is handed to
 * AccountLink.Apply for drawing it again after an answer. Both ways of logging out ask first and
 * end in AccountLink.LogOut.
 */
namespace Brimoth;

/// <summary>The settings: those of this machine on one tab, those of the account on the other. Each is stored at once.</summary>
public sealed class PopupOption : PopupBase
{
    private const int UserCodeText = 58008;
    private const int VersionText = 58009;
    private const int LogOutText = 58033;
    private const int MinutesText = 58045;
    /// <summary>
    /// The slider runs from 0 to 1, and this is what 1 stands for. InitSleepSlider divides by it
    /// and SliderChange multiplies by it, so both must use the same number.
    /// </summary>
    private const int MaxSleepMinutes = 30;

    public enum Filter
    {
        Game = 0,
        Account = 1,
    }

    /// <summary>There are further servers, and the chosen one is still among them.</summary>
    private static bool CanChangeServer => Config.GetConnectConfig("IS_ADD_GAME_SERVER_URL") == "1"
        && LoginScene.ParseServers(Config.GetConnectConfig("ADD_GAME_SERVER_URL")).Count
        >= Option.GetOption(Option.OptionType.SelectedGameServer, -1) - 1;

    public void InitPopup()
    {
        Node.Require<TabBar>("Filter").Init(SelectFilter);
        foreach (var option in OptionSwitch.All)
        {
            InitSwitch(option);
        }

        InitSleepSlider();
        // The stored server number may be at most one above the count of added servers: with 2
        // added, 3 still passes and 4 hides the button. With none stored, -1 is compared as -2 and
        // passes.
        Node.SetActive("GameRoot/ChangeSever", CanChangeServer);
        Node.SetText("GameRoot/Version", VersionText, $"{Util.GetVersion()}{Util.GetBuildNumber()}");
        InitAccount();
        UpdatePlatformState();
    }

    /// <summary>
    /// The name must be spelled like a member of Filter, since Enum.Parse throws on an unknown one.
    /// Renaming a member means renaming its tab.
    /// </summary>
    public void SelectFilter(string select) => ChangeTab(Enum.Parse<Filter>(select));

    public void ChangeTab(Filter filter)
    {
        Node.SetActive("GameRoot", filter == Filter.Game);
        Node.SetActive("AccountRoot", filter == Filter.Account);
    }

    public void SliderChange(UISlider slider)
    {
        // The cast drops the fraction: 0.5 gives 15, and 0.99 gives 29.7 and so 29.
        var minutes = (int)(slider.Value * MaxSleepMinutes);
        Option.SetOption(Option.OptionType.SleepModeTime, minutes);
        ShowSleepMinutes(minutes);
    }

    /// <summary>
    /// Guest and Linked exclude each other, and an empty GoogleID means guest. Whether the Google
    /// button shows at all depends on AccountLink.IsAvailable alone, not on the link.
    /// </summary>
    public void UpdatePlatformState()
    {
        var platform = Node.Require("AccountRoot/Platform");
        var isLinked = Global.GoogleID.Length > 0;
        platform.SetActive("Google", AccountLink.IsAvailable);
        platform.SetOn("Google", isLinked);
        platform.SetActive("Guest", !isLinked);
        platform.SetActive("Linked", isLinked);
    }

    public void IntegrationAck(IntegrationReq req, IntegrationAck ack) =>
        AccountLink.Apply(req, ack, UpdatePlatformState, AccountLink.ReturnToTitle);

    public override bool Message(UIButton btn)
    {
        // The first match wins, so the order counts: a Close button below LanguageSelect closes
        // the popup, while any other button there opens the language list. A button that matches
        // nothing returns false, as not handled here.
        switch (btn.Node.Parent?.Name, btn.Node.Name)
        {
            case (_, "Close"):
                CloseOption();
                return true;
            case ("LanguageSelect", _):
                PopupManager.Open<PopupOptionLanguageSelect>().InitPopup();
                return true;
            case ("Google", "On"):
                MsgBox.Confirm(LogOutText, CallBackGoogleLogout);
                return true;
            case ("Google", "Off"):
                FirebaseManager.Instance.SignInWithGoogle(linkWithCurrentAnonUser: false);
                return true;
            case (_, "ChangeSever"):
                // The question is the same as for the Google logout, but this callback keeps the
                // login.
                MsgBox.Confirm(LogOutText, CallBackChangeServer);
                return true;
            case (_, "Copy"):
                CopyUserCode();
                return true;
            case (_, "FanCommunity"):
                PopupManager.Open<PopupOptionFanComunity>().InitPopup();
                return true;
            case (_, "Notice"):
                BRNotice.ShowNews();
                return true;
            case (_, "Support"):
                BRNotice.ShowMailForm();
                return true;
            case (_, "Exit"):
                AccountLink.ReturnToTitle();
                return true;
            case (_, "Delete"):
                AccountDeletion.OnAccountDelete();
                return true;
            default:
                return false;
        }
    }

    private void CloseOption()
    {
        SoundManager.Instance.PlayCheckSE();
        Close();
    }

    private void CopyUserCode()
    {
        App.Device.Clipboard = Global.Instance._User.GetUserCode();
        InstanceMsg.AddMsg(Texts.Copied);
    }

    private static void CallBackGoogleLogout() => AccountLink.LogOut(keepsLogin: false);

    private static void CallBackChangeServer() => AccountLink.LogOut(keepsLogin: true);

    private void InitSwitch(OptionSwitch option)
    {
        var button = Node.Require($"GameRoot/{option.Row}/Button");
        button.SetOn("", option.IsOn);
        button.OnClick("", () =>
        {
            option.Flip();
            // Read again after Flip, so the button shows what the option really holds and not an
            // assumed opposite.
            button.SetOn("", option.IsOn);
        });
    }

    private void InitSleepSlider()
    {
        // A stored negative number counts as 0.
        var minutes = Math.Max(0, Option.GetOption(Option.OptionType.SleepModeTime, SleepMode.DefaultMinutes));
        var slider = Node.Require<UISlider>("GameRoot/SleepMode/Slider/Slider");
        // Without the cast this would be a division of integers, and 15 of 30 would give 0 in
        // place of 0.5.
        slider.Value = (float)minutes / MaxSleepMinutes;
        // Set after the value, so that filling in the slider can't run SliderChange and store the
        // option again.
        slider.Changed = SliderChange;
        ShowSleepMinutes(minutes);
    }

    private void ShowSleepMinutes(int minutes)
    {
        Node.SetText("GameRoot/SleepMode/Slider/CountLabel", MinutesText, minutes);
        Node.SetOn("GameRoot/SleepMode/Note", minutes > 0);
    }

    private void InitAccount()
    {
        var account = Node.Require("AccountRoot");
        account.SetText("LanguageSelect/Button", PopupOptionLanguageSelect.GetSupportLanguageString(SupportLanguageList.GetShownLanguage()));
        account.SetText("Code/UserCode", UserCodeText, Global.Instance._User.GetUserCode());
        account.SetActive("Links/FanCommunity", PopupOptionFanComunity.Links.Count > 0);
        // Laid out after the community link is shown or hidden, so that the grid works with the
        // final set of links.
        account.Require<UIGrid>("Links").Reposition();
        // A missing setting counts as 0: the coupon entry stays hidden and gets no component.
        if (account.SetActive("Coupon", Config.GetEnvironmentConfig("COUPON_ENABLE", 0) == 1))
        {
            account.Require("Coupon").Add<CompCoupon>();
        }
    }
}
