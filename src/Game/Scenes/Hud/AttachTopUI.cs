/*
 * Builds the top bar from a prefab and keeps its texts, marks and counters in step with the
 * player's data. InitSceneTopUI has to run before the name, power and level methods: it calls
 * Init, which loads the template and fills the widget lists, and then finds the labels that the
 * first updates write to. After that the Update methods can be called singly, as they read the
 * managers and globals anew. Little is remembered here besides the nodes, chiefly the last power
 * shown. Node paths are plain strings that have to match the prefab.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// The bar at the top of the main scene: the player's name, combat power, level and currencies, and the buttons for mail,
/// achievements and the menu.
/// </summary>
public sealed partial class AttachTopUI : Component, ITopUI
{
    private const int TemporaryNameLength = 12;

    /// <summary>Before it is shrunk to the smallest size of a text.</summary>
    private const int WidestName = 192;
    private const int BattleStatText = 20001;
    private const float StageNameGap = 10;

    /// <summary>
    /// The counters that come with the prefab. HoldBack and PlayFxGetCash reach only these, not the
    /// ones in the tray.
    /// </summary>
    private readonly List<AutoCurrency> _currency = [];
    /// <summary>
    /// The counters in the tray that opens and closes, one for each id in the "resourceUI" setting.
    /// </summary>
    private readonly List<AutoCurrency> _currencyExtension = [];
    private Node _topUI = null!;
    private Node _menuList = null!;
    private UIGrid _moneyExtension = null!;
    private UILabel _name = null!;
    private Node _createName = null!;
    private UILabel _createTempName = null!;
    private UILabel _lv = null!;
    private UISlider _expSlider = null!;
    private UILabel _exp = null!;
    private UILabel _expPercent = null!;
    private Node _levelUpBtn = null!;
    private UISprite _characterIcon = null!;
    private UILabel _battleStat = null!;
    private UILabel _ranking = null!;
    private Node _newAchievement = null!;
    private BulletEffect _fxGetCash = null!;
    private string _gameWithLink = "";
    /// <summary>
    /// Power at the last write of the label. It starts at 0, so the first power other than 0 counts
    /// as a change.
    /// </summary>
    private double _prevBattleStat;

    public UIPanel _panelTopUI => _topUI.Require<UIPanel>();

    // ---- Building

    /// <summary>Holds the hero's gauges and the skill bar.</summary>
    public Node BattleInfo => _topUI.Require("BattleInfo");

    /// <summary>Builds the bar, finds what it shows and fills it.</summary>
    public void InitSceneTopUI()
    {
        // Has to come first, since it sets _topUI, below which the lookups that follow search.
        Init();
        var info = _topUI.Require("TopCharacterInfo");
        _createName = info.Require("CreateName");
        _createTempName = _createName.Require<UILabel>("TemporaryNameLabel");
        _name = info.Require<UILabel>("Name");
        _characterIcon = info.Require<UISprite>("CharacterIcon/Icon/Image");
        _battleStat = info.Require<UILabel>("BattleStat/BattleStatLabel");
        _ranking = info.Require<UILabel>("MyRanking/RankingLabel");

        var level = _topUI.Require("BattleInfo/LV");
        _lv = level.Require<UILabel>("Lv");
        _expSlider = level.Require<UISlider>("Graph");
        _exp = level.Require<UILabel>("Exp");
        _expPercent = level.Require<UILabel>("ExpPercent");
        _levelUpBtn = level.Require("LevelUp");
        _levelUpBtn.OnClick("", LvUp);

        UpdateName();
        UpdateTeamLevel();
        UpdateTopUI();
        UpdateCharacterIcon();
    }

    public void Init()
    {
        _topUI = Node.AddTemplate("Prefab/", "Prefab_TopUI");
        SceneDirector.BuildButtonMessage(_topUI, Message);
        _menuList = _topUI.Require("MenuList");
        // Collected before InitMoneyExtension adds its own widgets, which also hang below _topUI
        // and would otherwise get into this list too.
        _currency.AddRange(_topUI.AllBelow<AutoCurrency>());

        InitMoneyExtension();

        _newAchievement = _topUI.Require("TopMenu/Achievment/New");
        _fxGetCash = _topUI.Require<BulletEffect>("Fx_GetCash");
        _fxGetCash._bulletList = [.. _fxGetCash.Node.Children];
        _gameWithLink = TableManager.GameConfig("japanese_GameWithLink");
        _topUI.SetActive("Chatting", ChatManager.IsEnabled);
        ChatManager.Instance.Strip = _topUI.Require<ChatStrip>("Chatting");
        InitMenuList();
        // Needs _menuList and _newAchievement, so it can't move above the lines that set them.
        UpdateNew();
    }

    private void InitMoneyExtension()
    {
        _moneyExtension = _topUI.Require<UIGrid>("MoneyExtension/Tray/Grid");
        foreach (var id in Util.GetSplitList<int>(TableManager.GameConfig("resourceUI")))
        {
            var widget = _moneyExtension.Node.AddChild($"{id}").Add<AutoCurrency>();
            (widget._labelSizeX, widget._labelSizeY) = (CurrencyBar.CountWidth, CurrencyBar.CountHeight);
            // A count of 0 binds the widget to the inventory; 1 or more would show that fixed
            // number instead.
            widget.SetCurrency(id, 0);
            _currencyExtension.Add(widget);
        }

        _moneyExtension.Reposition();
        // The tray starts closed. UpdateMoneyExtension reads this state, so the order of these two
        // calls decides which open button is seen.
        _moneyExtension.Node.SetActive(false);
        UpdateMoneyExtension();
    }

    // ---- Name, portrait and combat power

    public void UpdateName()
    {
        // Both labels are filled whichever is shown. The ChangeName save flag alone decides
        // between them, not the name itself.
        var name = Global.Instance._User._name;
        var isNamed = Global.Instance._gameData.IsClientSave(ClientSave.eType.ChangeName);
        _name.Node.SetActive(isNamed);
        _createName.SetActive(!isNamed);
        ShowName(name);
        // The smaller of the two lengths keeps the range valid: a name of 5 chars is shown whole,
        // one of 20 is cut to 12.
        _createTempName.Text = name[..Math.Min(name.Length, TemporaryNameLength)];
    }

    /// <summary>A name that would get too small to read is cut.</summary>
    private void ShowName(string name)
    {
        (_name.Fit, _name.Text) = (TextFit.Resize, name);
        // The test reads the width that the text takes at full size, which is why Fit becomes
        // Shrink only after the loop. A name that fits is left without dots.
        for (var length = name.Length; length > 0 && _name.Width > WidestName;)
        {
            // A low surrogate is the second half of a pair, so both halves go at once. With a pair
            // at positions 4 and 5, a length of 6 becomes 4 and no half character remains.
            length -= char.IsLowSurrogate(name[length - 1]) ? 2 : 1;
            // Cut from the full name again, so that the dots don't pile up, and they count towards
            // the width in the next test.
            _name.Text = $"{name[..length]}...";
        }

        _name.Fit = TextFit.Shrink;
    }

    public void UpdateCharacterIcon() => ResManager.SetAtlas(
        _characterIcon, TableManager.Require<DesignCharacter>().GetData(UserSide.PlayerLookId())?.GetDesignActor()?._miniSprite);

    /// <summary>
    /// An unchanged power skips its label and the guide bar, while the rank is written on each
    /// call. A rank of 0 or less appears as "-".
    /// </summary>
    public void UpdateTopUI()
    {
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();
        if (power != _prevBattleStat)
        {
            _prevBattleStat = power;
            _battleStat.Text = Texts.Format(BattleStatText, UnitNumberLabel.ConvertPowerText(power));
            GuideMissionManager.UpdateGuideBar();
        }

        if (GameStart.Options.IsDev)
        {
            ShowPowerParts(_topUI.Require("TopCharacterInfo/BattleStat"));
        }

        _ranking.Text = Texts.Format(Texts.PlayerRank, MyWorldBossRank.Instance.GetWorldBossRank() is > 0 and var rank ? rank : "-");
    }

    private static void ShowPowerParts(Node labels)
    {
        labels.SetText("BattleStatAttackLabel", UnitNumberLabel.ConvertUnitText(PartyManager.Instance.GetBattlePointAttack()));
        labels.SetText("BattleStatDefenceLabel", UnitNumberLabel.ConvertUnitText(PartyManager.Instance.GetBattlePointDefence()));
        labels.SetText("BattleStatMagicLabel", PartyManager.GetBattlePointMagic().ToString("0.###", CultureInfo.InvariantCulture));
    }

    // ---- Team level

    public void UpdateTeamLevel()
    {
        if (CUser.GetTeamLevel() is not { } current)
        {
            return;
        }

        _lv.Text = string.Create(CultureInfo.InvariantCulture, $"LV. {current._teamLevel}");
        // At the top level there is nothing to count towards, so the bar is simply full and the
        // button stays hidden.
        if (current.IsMaxLevel())
        {
            _expSlider.Value = 1;
            _exp.Text = "MAX";
            _expPercent.Text = "100%";
            ShowLevelUp(false);
            return;
        }

        // The level that the total reaches may lie above the one shown, as levels are gained only
        // by a press. The numbers are those of the reached level. Say the level before it ends at
        // 1000, it ends at 1500 and the total is 1200: the text is "200 / 500" and the share 0.4.
        // If the level shown is the reached one, the percentage is 40.00%; if it is two lower, the
        // ratio is 2.4, the text 240.00%, and the button appears.
        var total = TeamExperience.Total(Global.Instance._User._exp, Global.Instance._inventory.GetCount);
        var reach = TableManager.Require<DesignTeamLevel>().GetLevel(total)!;
        // The first level has none before it and starts at 0.
        var start = reach.PrevLevel()?._teamExp ?? 0;
        var have = BigInteger.Max(total - start, 0);
        var need = BigInteger.Max(reach._teamExp - start, 0);
        // Divided as doubles, because a BigInteger division would drop the fraction. A level that
        // needs nothing gives 0 instead of a division by zero, and a total beyond the reached
        // level is capped at 1.
        var shareOfLevel = need.IsZero ? 0 : Math.Min((double)have / (double)need, 1);
        var ratio = (float)(reach._teamLevel - current._teamLevel + shareOfLevel);
        _expSlider.Value = ratio;
        _exp.Text = string.Create(CultureInfo.InvariantCulture, $"{have:N0} / {need:N0}");
        _expPercent.Text = string.Create(CultureInfo.InvariantCulture, $"{ratio * 100:F2}%");
        ShowLevelUp(ratio >= 1);
    }

    /// <summary>The button replaces the numbers, which by then count towards a later level than the one shown.</summary>
    private void ShowLevelUp(bool isReady)
    {
        // Exactly one of the two is visible. The percentage is not touched and stays beside the
        // button.
        _levelUpBtn.SetActive(isReady);
        _exp.Node.SetActive(!isReady);
    }

    public void LvUp(UIButton button) => RequestAsync(button);

    /// <summary>
    /// Sends the level that FindTeamLevelUp returns as the target. If it finds none, nothing is
    /// sent. The button may be null for a call that doesn't come from a press.
    /// </summary>
    public void RequestAsync(UIButton? button)
    {
        if (CUser.FindTeamLevelUp() is { _teamLevel: var level })
        {
            WebConnector.Add<WWWBattleLevelUp>().Send(req => req._afterLevel = level, button);
        }
    }

    // ---- Currencies

    public void UpdateCurrency()
    {
        Refresh(_currency);
        if (_moneyExtension.Node.ActiveSelf)
        {
            Refresh(_currencyExtension);
        }

        static void Refresh(List<AutoCurrency> widgets)
        {
            foreach (var widget in widgets)
            {
                // A counter hidden by itself or by a parent is skipped here, so it can hold an old
                // number until a refresh after it is shown again. UpdateMoneyExtension does that
                // for the tray when it opens.
                if (widget.Node.ActiveInHierarchy)
                {
                    widget.UpdateCurrency();
                }
            }
        }
    }

    /// <summary>What an open screen still shows as a gain is left out of the counters, until it flies in.</summary>
    public void HoldBack(IEnumerable<ItemReward> gains)
    {
        foreach (var gain in gains)
        {
            // Matched by item id. A gain without a counter in the bar is passed over.
            _currency.Find(widget => widget._designId == gain._itemId)?.HoldBack(gain._count);
        }
    }

    /// <summary>Coins fly from the field into the gold counter, where that is shown. What was held back is counted up.</summary>
    public void PlayFxGetCash()
    {
        // Done before the test, so that the counters also catch up where the gold counter is
        // hidden and no coins fly. The run is timed by the amount: 600 held back are added at 500
        // a second.
        _currency.ForEach(static widget => widget.CountUp());
        if (_topUI.Require("MoneyPosition").ActiveSelf)
        {
            _fxGetCash.Play(callback: EndFxGetCash);
            SoundManager.Instance.PlaySE(Sound.SE___SE_ItemSell);
        }
    }

    /// <summary>
    /// Runs when the coins have landed, and brings the visible counters up to date.
    /// </summary>
    public void EndFxGetCash() => UpdateCurrency();

    /// <summary>
    /// Follows the state of the grid and doesn't switch it, so it has to be called after the grid
    /// was shown or hidden.
    /// </summary>
    public void UpdateMoneyExtension()
    {
        var isShown = _moneyExtension.Node.ActiveSelf;
        if (isShown)
        {
            UpdateCurrency();
        }

        _topUI.SetActive("MoneyExtension/Tray/Back", isShown);
        _topUI.SetActive("MoneyExtension/OpenButtonOn", !isShown);
        _topUI.SetActive("MoneyExtension/OpenButtonOff", isShown);
    }

    // ---- Layout by world

    /// <summary>Special worlds hide the menu buttons and the currencies.</summary>
    public void SetWorldUI(int worldId)
    {
        // An unknown world leaves the layout as it was.
        if (TableManager.Require<DesignWorld>().GetData(worldId) is not { } world)
        {
            return;
        }

        var hasMenu = GlobalMenu.HasMenus(world);
        foreach (var button in (string[])["Mail", "Menu", "Achievment"])
        {
            _topUI.SetActive($"TopMenu/{button}", hasMenu);
        }

        if (TableManager.Require<DesignStage>().GetData(StageManager.Instance._playStageId) is { } stage)
        {
            // Waves follow each other within one fight, and have a counter of their own.
            ShowStage(world.Rules.Mode == WorldRules.ModeKind.Waves ? "" : StageNames.Number(stage), StageNames.World(stage));
        }

        // PlayFxGetCash tests this node, so a world that shows no money also gets no flying coins
        // and no sound.
        _topUI.SetActive("MoneyPosition", world.Rules.ShowsMoney);
        _topUI.SetActive("MoneyExtension", world.Rules.ShowsMoney);
    }

    /// <summary>The name follows the number, and takes its place where there is none.</summary>
    private void ShowStage(string number, string name)
    {
        var label = _topUI.SetText("Stage/Number", number);
        // Measured after the new number is set. With the number at X 100 and 40 wide, the name
        // starts at 150; without a number it starts at 100.
        var width = number.Length > 0 ? label.TextSize.X + StageNameGap : 0;
        var nameNode = _topUI.SetText("Stage/Name", name).Node;
        nameNode.Position = nameNode.Position with { X = label.Node.Position.X + width };
    }

    /// <summary>Moves the bar out of view while a story plays.</summary>
    public void ScenarioObjectActive(bool isActive) => _topUI.Position = isActive ? Vector3.Zero : PopupBase.OffScreen;

    // ---- New marks

    public void UpdateNew()
    {
        UpdateNewMail();
        UpdateMenuNew();
        UpdateAchievementNew();
    }

    public void UpdateMenuNew()
    {
        // Both run before the results are joined. Calling them inside the || would skip the
        // ranking mark whenever the guild mark is on.
        var isGuildNew = UpdateGuildNew();
        var isRankNew = UpdateRankNew();
        _topUI.SetActive("TopMenu/Menu/New", isGuildNew || isRankNew);
    }

    private bool UpdateGuildNew()
    {
        var league = GuildBattleManager.Instance;
        // Without a guild notification the league marks don't count either.
        var isNew = Global.Instance._guildNotification is { } guild && (guild.IsNewMark() || league.IsLeagueNew || league.IsRankingNew);
        return _menuList.SetActive("Grid/Guild/New", isNew);
    }

    private bool UpdateRankNew() => _menuList.SetActive("Grid/Ranking/New", PopupRanking.HasReward);

    public void UpdateNewMail() => _topUI.SetActive("TopMenu/Mail/New", StorageManager.Instance.isNewAll());

    /// <summary>A stage may have opened new daily achievements.</summary>
    public bool UpdateAchievementNew()
    {
        var global = Global.Instance;
        var dailyGroups = TableManager.Require<DesignAchievement>().GetCategoryGroupList((int)DesignAchievement.Data.CategoryType.Day);
        // FirstOrDefault gives 0 if no group qualifies, and a missing list gives null; neither
        // passes the test.
        if (dailyGroups?.FirstOrDefault(IsNewlyOpened) is > 0 and var group)
        {
            // Recording the group makes IsNewlyOpened turn it down from then on. One call records
            // one group; another with a higher number is left for the next call.
            global.SetAchievementClearOpenStage(group);
            global.SetAchievementNew(true);
        }

        // The flag may still be set from an earlier call, so the mark can be on although no group
        // was found now.
        _newAchievement.SetActive(global.IsAchievementNew());
        return _newAchievement.ActiveSelf;
    }

    /// <summary>
    /// A group qualifies if its number is above the last one recorded, the mission list holds no
    /// achievement for it, and its first step names a stage that has been cleared. A group without
    /// steps, or whose first step needs no stage, never does.
    /// </summary>
    private static bool IsNewlyOpened(int stepGroup) =>
        stepGroup > Global.Instance.GetAchievementClearOpenStage()
        && MissionListManager.Instance.GetAchievement(stepGroup) is null
        && TableManager.Require<DesignAchievement>().GetStepGroup(stepGroup) is [{ _openClearStage: > 0 } first, ..]
        && StageManager.Instance.IsClearStage(first._openClearStage);
}
