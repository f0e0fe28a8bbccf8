/*
 * Draws the lines that the chat manager keeps for one tab, and turns the player's input into
 * messages and channel requests. A press on a tab or channel notes the wanted tab in _askedTab and
 * sends a request; the screen changes when UpdateTab is called. UpdateChatList rebuilds the list
 * and AddChat appends one line, both by way of AddChatObj, which stacks items downwards and
 * advances _accumPosY. That sum gives the scroll end, and _isAutoScroll decides whether a new line
 * pulls the view there. InitPopup has to run first, as it hooks up the input and scroll events.
 */
using System.Numerics;
using static Brimoth.ChatRules;
using Key = Brimoth.ChatData.ConditionValue;

namespace Brimoth;

/// <summary>The lines of a channel or of the guild. Changes of tab and channel are requests: the screen follows their answers.</summary>
public sealed class PopupChatting : PopupBase
{
    private const int GuildText = 21703;
    private const int ChannelText = 21708;
    private const int LockedText = 21721;
    private const int LevelText = 21722;
    private const int FloodText = 46131;
    private const int SameChannelText = 46136;
    private const int NoGuildText = 46148;
    private const int HintText = 827002;

    private const int LineGap = 10;
    private const int AutoScrollMargin = 20;

    /// <summary>With this many items the list is rebuilt from the fewer lines that the manager keeps.</summary>
    private const int MaxItems = 220;

    /// <summary>
    /// The last four send times, which is as many as IsFlooding needs. After lines at 0, 0.5, 1 and
    /// 1.5 seconds, a fifth at 1.9 is refused; at 2.0 the first is no longer within the span, and
    /// the line may go.
    /// </summary>
    private readonly LimitedSizeList<DateTime> _checkOverChat = new(FloodLines);
    private byte _tab = NormalTab;

    /// <summary>The tab that the player has asked for; 0 when none is due.</summary>
    private byte _askedTab;
    /// <summary>
    /// True while the view follows new lines; it turns false when scrolling stops away from the
    /// end.
    /// </summary>
    private bool _isAutoScroll = true;
    private int _textGeneration;
    /// <summary>
    /// Where the next item's top goes, counted downwards. It starts at 10; items 30 and 50 high get
    /// their tops at 10 and 50 and leave it at 110, so a clip region 100 high gives an EndOffset of
    /// 10.
    /// </summary>
    private float _accumPosY;

    /// <summary>The profile that waits for its answer.</summary>
    public UserInformation? _reqUserInfo { get; private set; }

    private static ChatManager Chat => ChatManager.Instance;

    private UIInput Input => field ??= Node.Require<UIInput>("Input");

    private UIScrollView ScrollView => field ??= Node.Require<UIScrollView>("ChattingRoot/ScrollView");

    private Node ChatList => field ??= ScrollView.Node.Require("ChatList");

    private Node ChannelList => field ??= Node.Require("ChannelList");

    private Node Connecting => field ??= Node.Require("ChattingRoot/Connecting");

    /// <summary>How far the view must scroll to show the newest line.</summary>
    private float EndOffset => Math.Max(0, _accumPosY - ScrollView.ClipRegion!.Value.W);

    /// <summary>
    /// UpdateTab comes last because it draws from the manager, which Chat.Init has to prepare
    /// before.
    /// </summary>
    public void InitPopup(byte tab)
    {
        Global.Instance._isChatOn = true;
        Chat.Init();
        Node.SetText("InputLock/Label", LockedText, InputLevel);
        UpdateNew();
        Input.Hint = Texts.Get(HintText);
        Input.Submit = _ => InputSubmit();
        ScrollView.Stopped = _ => onStoppedMoving();
        UpdateTab(tab);
    }

    /// <summary>The battle goes on behind the chat, and may bring the level that it asks for.</summary>
    public override void UpdateNew()
    {
        // A level equal to InputLevel is enough: with a limit of 5, level 4 is locked and level 5
        // may write.
        var isLocked = Node.SetActive("InputLock", Global.Instance._User._level < InputLevel);
        Node.SetActive("Input", !isLocked);
        Node.SetActive("Send", !isLocked);
    }

    public void UpdateTab(byte tab)
    {
        // Kept for the comparison below, which needs the tab from before this call and the one
        // that results after the guild check. A guild tab without a guild becomes the normal tab.
        var lastTab = _tab;
        _tab = tab;
        if (tab == GuildTab && !Global.Instance._isJoinedGuild)
        {
            _tab = NormalTab;
            InstanceMsg.AddMsg(NoGuildText);
        }

        // A switch that the player asked for keeps the draft: _askedTab 2 and tab 2 match. When
        // tab 1 arrives while the guild tab is shown and _askedTab is 0, the draft goes.
        if (_tab != lastTab && _tab != _askedTab)
        {
            // Whoever was expelled while he wrote to the guild must not tell everyone.
            Input.Value = "";
            Input.SetFocus(false);
        }

        // Reset only after the comparison above; a value left here would make a later, unasked
        // switch look like the player's wish.
        _askedTab = 0;
        Chat._lastChatTab = _tab;
        var isGuild = _tab == GuildTab;
        var channel = Chat._chatChannel.Length > 0 ? Chat._chatChannel : Chat._initChannel;
        // Showing the guild tab clears the mark for unread guild lines; the normal tab leaves it
        // as it was.
        Chat._isNewGuildChat &= !isGuild;
        Node.SetText("Channel/Label", isGuild ? Texts.Get(GuildText) : Texts.Format(ChannelText, channel));
        Node.SetText("Banner/Name", isGuild ? Global.Instance.GetMyGuildName() : ChatManager.ChannelName(channel));
        Node.ShowOnly(isGuild ? "ChanneRootChangeBtn/ChannelRoot_Normal" : "ChanneRootChangeBtn/ChannelRoot_Guild");
        UpdateChannelList(isGuild ? "" : channel);
        UpdateChatList();
    }

    /// <summary>Builds the list anew, and shows its end.</summary>
    public void UpdateChatList()
    {
        ChatClear();
        // Noted before the items are built, so that a change during the build still shows as a
        // difference in the next OnUpdate.
        _textGeneration = App.TextGeneration;
        foreach (var line in Chat.GetLines(_tab))
        {
            AddChatObj(line);
        }

        Chat.UpdateLineChat();
        UpdateGuildTab();
        DownScrollView();
    }

    public void AddChat(ChatData data)
    {
        // Comes before the tab check, so that a guild line can light the mark while the normal tab
        // is shown.
        UpdateGuildTab();
        if (!data.CheckChatData(_tab))
        {
            return;
        }

        // The player's own line makes the view follow again, even if he had scrolled up.
        _isAutoScroll |= data.GetOwnerType() == ChatData.eOwnerType.my;
        // A rebuild jumps to the end, so it waits while the player reads older lines, and the list
        // may then grow beyond MaxItems. The rebuild draws only what the manager holds, so the new
        // line must be stored there before this call.
        if (_isAutoScroll && ChatList.Children.Count >= MaxItems)
        {
            UpdateChatList();
            return;
        }

        AddChatObj(data);
        DragScrollView();
    }

    public void UpdateGuildTab() => Node.SetActive("ChanneRootChangeBtn/ChannelRoot_Guild/New", Chat._isNewGuildChat);

    public void DownScrollView()
    {
        // Leftover momentum would carry the view away from the end. MoveBy takes a distance, hence
        // the difference between target and present position.
        ScrollView.Momentum = default;
        ScrollView.MoveBy(new Vector2(0, EndOffset - ScrollView.Node.Position.Y));
    }

    /// <summary>
    /// Stopping less than 20 short of the end counts as being there: with an EndOffset of 300,
    /// position 281 follows new lines and 280 doesn't.
    /// </summary>
    public void onStoppedMoving() => _isAutoScroll = ScrollView.Node.Position.Y > EndOffset - AutoScrollMargin;

    /// <summary>A refused line stays in the field.</summary>
    public void InputSubmit()
    {
        Input.SetFocus(true);
        var text = Input.Value.Trim();
        if (text.Length == 0)
        {
            return;
        }

        if (GetRefusal(text) is { } refusal)
        {
            InstanceMsg.AddMsg(refusal);
            return;
        }

        Input.Value = "";
        Chat.SendChat(ChatFunc.Chat(MaskProhibitedWords(text), _tab == GuildTab));
        // Only lines that were sent count towards the flood limit; a refused one returns before
        // this step.
        _checkOverChat.Push(Util.DeviceTime);
    }

    public bool CheckOverChat() => !IsFlooding(_checkOverChat, Util.DeviceTime, FloodSpan);

    public void MoveChannel(UIButton btn)
    {
        // From the guild tab the same channel is a valid choice, as it leads back to the normal
        // tab.
        if (btn.Node.Name == Chat._chatChannel && _tab == NormalTab)
        {
            InstanceMsg.AddMsg(SameChannelText);
            return;
        }

        // Set before the request, so that UpdateTab recognises the switch as asked for and keeps
        // the draft.
        _askedTab = NormalTab;
        Chat.MoveChannel(btn.Node.Name);
        EnableChannelList(false);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Send":
                InputSubmit();
                return true;
            case "InputLock":
                InstanceMsg.AddMsg(Texts.Format(LevelText, InputLevel));
                return true;
            case "ChannelListClose" or "Back":
                EnableChannelList(false);
                return true;
            // Stands before the cases of the same names, which can therefore rely on a connection.
            // The condition covers all four names.
            case "Channel" or "BlockBtn" or "ChannelRoot_Guild" or "ChannelRoot_Normal" when !Chat.IsConnect():
                InstanceMsg.AddMsg(ChatManager.NotConnectedText);
                return true;
            case "Channel":
                EnableChannelList(!ChannelList.ActiveSelf);
                return true;
            case "BlockBtn":
                PopupManager.Open<PopupBlock>().InitPopup();
                return true;
            case "ChannelRoot_Guild" when !Global.Instance._isJoinedGuild:
                InstanceMsg.AddMsg(NoGuildText);
                return true;
            case "ChannelRoot_Guild":
                _askedTab = GuildTab;
                Chat.MoveGuildChannel();
                return true;
            case "ChannelRoot_Normal":
                _askedTab = NormalTab;
                Chat.MoveChannel(Chat._chatChannel);
                return true;
            default:
                return false;
        }
    }

    protected override void OnUpdate()
    {
        Connecting.SetActive(!Chat.IsConnect() && ChatList.Children.Count == 0);
        if (_textGeneration != App.TextGeneration)
        {
            MeasureAgain();
        }
    }

    /// <summary>For the staff: the line with its writer's code, on the clipboard.</summary>
    private static void MessageCopy(ChatData line)
    {
        Util.clipboard = $"{line.GetConditionString(Key.userCode)}_{line.GetSenderServer()}: {line.GetMsg()}";
        InstanceMsg.AddMsg(Texts.Copied);
    }

    private static string FormatTime(DateTime time) =>
        TableManager.Require<DesignStandardTime>().GetStandardTime(Option.GetLanguage(), time, writeUTC: true);

    private void EnableChannelList(bool enabled) => ChannelList.SetActive(enabled);

    private void ChatClear()
    {
        ChatList.RemoveChildren();
        (_accumPosY, _isAutoScroll) = (LineGap, true);
    }

    /// <summary>The letters of another language come a moment after the first line that has them, and make it longer.</summary>
    private void MeasureAgain()
    {
        // Both values are read before the rebuild, which sets _isAutoScroll and scrolls to the
        // end. A player who was reading older lines is then moved back to his former position.
        var (follows, position) = (_isAutoScroll, ScrollView.Node.Position.Y);
        UpdateChatList();
        if (!follows)
        {
            _isAutoScroll = false;
            ScrollView.MoveBy(new Vector2(0, position - ScrollView.Node.Position.Y));
        }
    }

    private void DragScrollView()
    {
        if (_isAutoScroll)
        {
            DownScrollView();
        }
    }

    private void UpdateChannelList(string current)
    {
        foreach (var entry in ChannelList.Require("Grid").Children)
        {
            entry.SetText("Label", ChatManager.ChannelName(entry.Name));
            entry.SetIcon("", entry.Name == current ? "button-main" : "button-secondary");
            entry.OnClick("", MoveChannel);
        }
    }

    /// <summary>Why the text may not be sent; null when it may.</summary>
    private string? GetRefusal(string text)
    {
        // The first reason that applies is the one shown: connection, flood, content, then a ban
        // with its end.
        if (!Chat.IsConnect())
        {
            return Texts.Get(ChatManager.NotConnectedText);
        }

        if (!CheckOverChat())
        {
            return Texts.Get(FloodText);
        }

        // KickMarker is refused anywhere in the text, because a player's line with it could be
        // taken for the server's notice.
        if (!PassesFilter(text) || text.Contains(KickMarker, StringComparison.Ordinal))
        {
            return Texts.Get(Texts.ProhibitedWords);
        }

        return Global.Instance._blockChatInfo is { } ban ? $"{ban._reason} {FormatTime(ban._dueDate)}" : null;
    }

    private void AddChatObj(ChatData data)
    {
        var item = ChatList.AddTemplate("Prefab/Object/", "Prefab_ChatItem");
        var part = ChatItem.Fill(item, data);
        // The item must be filled before its height is read, since the text determines it. The
        // minus sign turns the downward sum into a position below the list's origin.
        item.Position = new Vector3(0, -_accumPosY, 0);
        _accumPosY += (int)item.Bounds().Height + LineGap;
        // The extent never gets smaller than the clip region, even with few lines.
        ScrollView.Node.Require<UISprite>("Extent").Height = (int)Math.Max(_accumPosY, ScrollView.ClipRegion!.Value.W);
        if (data.GetOwnerType() != ChatData.eOwnerType.otherUser)
        {
            return;
        }

        part.OnClick("UserChatBtn", button => ShowProfile(data, button));
        if (AnalyticsIntegration.IsStaff)
        {
            part.Require("UserChatBtn").Add<CompLongPressBtn>().Init(_ => MessageCopy(data));
        }
    }

    private void ShowProfile(ChatData line, UIButton button)
    {
        var profile = new UserInformation
        {
            UserCode = line.GetConditionString(Key.userCode),
            UserName = line.GetConditionString(Key.userName),
            Rank = line.GetConditionString(Key.rank),
            selectedGameServer = line.GetSenderServer(),
            Level = UserInformation.OtherServerLevel,
        };
        // Without a connection or a user code the press has no effect.
        if (!Chat.IsConnect() || profile.UserCode.Length == 0)
        {
            return;
        }

        // For another server the popup opens at once with what the line itself tells. For this
        // server the details are requested first; while such a request runs, further presses are
        // ignored, so _reqUserInfo stays the profile that the answer belongs to.
        if (ChatBlockList.ServerIdOf(profile.selectedGameServer) != ChatBlockList.ThisServerId)
        {
            PopupManager.Open<PopupChattingUserInfo>().InitPopup(profile);
        }
        else if (!WebConnector.IsReq<WWWGetUserInformation>())
        {
            _reqUserInfo = profile;
            WebConnector.Add<WWWGetUserInformation>().Send(req => req._otherUserCode = profile.UserCode, button);
        }
    }
}
