/*
 * Runs the form that founds a guild and builds the local record of the new one. Init fills the
 * form and wires its buttons; a press on "MakeBtn" goes to MakeGuild, which checks name and price,
 * then asks for confirmation, and only a yes sends the request. The chosen mark and join way live
 * in their controls and are read at the press. GetGuildData stands apart from the form:
 * PopupGuildList calls it with the request and the answer when that answer comes.
 */
namespace Brimoth;

/// <summary>Founds a guild: its name, its mark and its join way.</summary>
public sealed class CompGuildMake : GuildSheet
{
    private const int FoundQuestion = 46031;
    private const int NameRuleText = 826009;

    private UIInput NameInput => Node.Require<UIInput>("GuildNameInput");

    private UISprite Mark => Node.Require<UISprite>("Mark/Banner/GuildMarkSetting");

    private JoinWayChoice JoinWay => Node.Require<JoinWayChoice>("JoinWay");

    /// <summary>The new guild, with the player as its only member.</summary>
    public static GuildData GetGuildData(CreateGuildReq req, CreateGuildAck ack)
    {
        // Without a current battle character, both design ids of the master become 0.
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter();
        var master = new GuildMemberInfo
        {
            MemberID = ack.MemberID,
            Name = Global.Instance._User._name,
            Role = GuildMemberRole.Master,
            Level = Global.Instance.GetUserLevel(),
            RecentlyLoggedInAt = Util.GetCurrentTime(),
            BattlePoint_DECIMAL = PartyManager.Instance.GetCurrentPartyBattleStat(),
            DesignCharacterID = hero?._designId ?? 0,
            LegendID = hero?._legendId ?? 0,
            DesignStageId = StageManager.Instance._playStageId,
        };
        var guild = new GuildData
        {
            _name = req.Name,
            _markSpriteName = req.MarkSpriteName,
            _joinWay = req.JoinWay,
            _attendedDate = ack.AttendedDate,
        };
        guild.SetMembers([master], ack.MemberID);
        guild.SetBattlePoint(master.BattlePoint_DECIMAL);
        return guild;
    }

    public void Init()
    {
        Show();
        (NameInput.CharacterLimit, NameInput.Hint, NameInput.Value) = (GuildRules.MaxNameLength, Texts.Get(GuildTexts.EnterName), "");
        NameInput.DefaultButton = Node.Require<UIButton>("MakeBtn");
        NameInput.SetFocus(true);
        Node.SetText("Rule", NameRuleText, GuildRules.MaxNameLength);
        // Starts on approval, the second option. The callback only logs; MakeGuild reads the
        // choice from JoinWay.Selected.
        JoinWay.Init(GuildJoinWay.Approval, SelectFilter);
        var (itemId, count) = GuildRules.GetFoundingPrice();
        Node.Require<PriceButton>("MakeBtn").Show(itemId, count);
        // Trimmed here, so the checks and the request get the same text.
        Node.OnClick("MakeBtn", button => MakeGuild(NameInput.Value.Trim(), button));
        Node.OnClick("Mark/GuildMarkSettingBtn", () => PopupManager.Open<PopupGuildMarkSelect>().Init(Mark.Image, SelectGuildMark));
    }

    /// <summary>
    /// The first failing check wins: prohibited words, then a name that is the hint itself or of a
    /// wrong length, then too few of the price item. Null lets the founding go on; holding exactly
    /// the price is enough, as 100 held against 100 is not less.
    /// </summary>
    private static int? FindErrorText(string name, int itemId, long count) =>
        GuildRules.IsProhibited(name) ? Texts.ProhibitedWords
        : name == Texts.Get(GuildTexts.EnterName) || !GuildRules.IsNameLength(name) ? GuildTexts.NameLength
        : Global.Instance._inventory.GetCount(itemId) < count ? Texts.NotEnough
        : null;

    private static void SelectFilter(string select) => Log.Normal($"SelectJoinWawy {select}");

    /// <summary>The list may have closed under the mark chooser.</summary>
    private void SelectGuildMark(string markName)
    {
        if (this.Alive())
        {
            Mark.Image = markName;
        }
    }

    private void MakeGuild(string name, UIButton reqButton)
    {
        var (itemId, count) = GuildRules.GetFoundingPrice();
        if (FindErrorText(name, itemId, count) is { } errorText)
        {
            DialogInput.Refuse(NameInput, errorText);
            return;
        }

        // Read before the confirmation opens, so the request carries what was chosen at the press,
        // whatever the form shows by the time of the yes.
        var (mark, joinWay) = (Mark.Image, JoinWay.Selected);
        PopupManager.Open<PopupBuyConfirm>().InitPopup(FoundQuestion, itemId, count, BuyConfirm, reqButton);

        void BuyConfirm(bool isOk, UIButton? button)
        {
            if (isOk)
            {
                WebConnector.Add<WWWCreateGuild>().Send(req => (req.Name, req.MarkSpriteName, req.JoinWay) = (name, mark, joinWay), button);
            }
        }
    }
}
