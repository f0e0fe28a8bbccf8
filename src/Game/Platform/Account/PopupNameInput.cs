/*
 * Takes a new player name, checks it locally and sends it by one of two routes: a plain rename
 * request, or the mail set that pays for the change. OK leads through Message to ChangeName; the
 * answer arrives later through IsRefusal and ChangeFailed, or through ChangeSuccess or
 * ChangeSuccessMail. The close button is hidden while a request is under way, and OnUpdate brings
 * it back once nothing is pending.
 */
namespace Brimoth;

/// <summary>Asks for the player's name.</summary>
public sealed class PopupNameInput : PopupBase
{
    private const int TakenText = 45518;
    private const int SameNameText = 45519;

    private UIInput? _input;
    private Node? _closeBtn;
    private bool _isClose = true;
    /// <summary>
    /// Null means the plain rename request. When set, the change goes through the mail, and
    /// ChangeName refuses the current name.
    /// </summary>
    private MailSet? _mailSet;

    /// <param name="isClose">The player may leave without a new name.</param>
    public void InitPopup(bool isClose)
    {
        _isClose = isClose;
        Node.SetActive("Once", _mailSet is null);
        _input = Node.RequireBelow("Input").Require<UIInput>();
        _input.CharacterLimit = TableManager.Require<DesignGameConfig>()._userNameLength;
        _input.Hint = Global.Instance._User._name;
        _input.Submit = OnSubmit;
        _input.Changed = null;
        _closeBtn = Node.Require("Prefab_PopupBgRoot/Close");
        _closeBtn.SetActive(isClose);
    }

    /// <param name="mailSet">The mail that pays for the change.</param>
    public void InitPopup(MailSet mailSet)
    {
        // Must be set before the shared InitPopup runs, since that shows "Once" only when there is
        // no mail set.
        _mailSet = mailSet;
        InitPopup(isClose: true);
    }

    public void OnSubmit(UIInput input) => input.Value = input.Value.ReplaceLineEndings("");

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "OK":
                // Who must choose and types nothing keeps the name that the field shows.
                ChangeName(_input?.Value is { Length: > 0 } name ? name : _isClose ? "" : Global.Instance._User._name, btn);
                return true;
            case "Close":
                Close();
                return true;
            default:
                return false;
        }
    }

    public void ChangeName(string name, UIButton reqButton)
    {
        if (NameRules.CheckUserName(name) is not WWWData.STATE.STATE_SUCCESS and var refused)
        {
            ShowRefusal(refused);
            return;
        }

        if (_mailSet is not null && name == Global.Instance._User._name)
        {
            DialogInput.Refuse(_input, SameNameText);
            return;
        }

        // A second press of OK while the rename is pending is dropped, so one choice is not sent
        // twice.
        if (_mailSet is null && WebConnector.IsReq<WWWChangeName>())
        {
            return;
        }

        // The part after ?? runs only when _mailSet is null: a false from the mail route stays
        // false and sends no plain request. The close button is hidden only on true.
        if (_mailSet?.ChangeName(name, reqButton) ?? WebConnector.Add<WWWChangeName>().Send(req => req._userName = name, reqButton))
        {
            _closeBtn?.SetActive(false);
        }
    }

    /// <summary>Whether the code is about the name; the open screen then tells the player.</summary>
    public static bool IsRefusal(WWWData.STATE state)
    {
        // Relies on the enum order: codes from STATE_USERNAME_EXIST to STATE_USERNAME_IMPOSSIBLE,
        // both included, count as being about the name. The result is then true even when no name
        // popup is open to show it.
        if (state is < WWWData.STATE.STATE_USERNAME_EXIST or > WWWData.STATE.STATE_USERNAME_IMPOSSIBLE)
        {
            return false;
        }

        PopupManager.Instance.GetPopupScript<PopupNameInput>()?.ChangeFailed(state);
        return true;
    }

    /// <summary>The server refused the name.</summary>
    public void ChangeFailed(WWWData.STATE state)
    {
        _closeBtn?.SetActive(_isClose);
        ShowRefusal(state);
    }

    public void ChangeSuccess(string prevUserName, List<ItemReward> rewards)
    {
        Global.Instance._gameData.SendClientSave(ClientSave.eType.ChangeName, "1", isForce: false);
        SceneDirector.GetCurScene()?.UpdateName();
        if (rewards.Count > 0)
        {
            PopupManager.Open<PopupMailGet>().InitPopup(rewards, isShowDesc: true, mainNextNotice: true);
            WebConnector.Add<WWWGetLastStorage>().Req();
        }

        AnalyticsIntegration.Instance.LogComplete("nickname");
        Close();
    }

    /// <summary>The mail that paid for the change is claimed.</summary>
    public void ChangeSuccessMail()
    {
        SceneDirector.GetCurScene()?.UpdateName();
        AnalyticsIntegration.Instance.LogComplete("nickname");
        PopupManager.Instance.SetCloseAllPopup();
    }

    /// <summary>Restores the close button after a request that failed for a reason other than the name.</summary>
    protected override void OnUpdate()
    {
        // Either request may be carrying the change, so neither may be pending. With _isClose
        // false the button stays hidden, because the player has to choose a name.
        if (_isClose && _closeBtn is { ActiveSelf: false } && !WebConnector.IsReq<WWWChangeName>() && !WebConnector.IsReq<WWWRecvStorage>())
        {
            _closeBtn.SetActive(true);
        }
    }

    private void ShowRefusal(WWWData.STATE state) => DialogInput.Refuse(_input, state switch
    {
        WWWData.STATE.STATE_USERNAME_EXIST => TakenText,
        WWWData.STATE.STATE_USERNAME_PROHIBITION => Texts.ProhibitedName,
        WWWData.STATE.STATE_USERNAME_IMPOSSIBLE_LENGTH => Texts.BadNameLength,
        _ => Texts.LettersOnly,
    });
}
