/*
 * Binds one upgrade to a row and lets the player raise it by holding its button. Init comes first,
 * since all else reads the upgrade and the tab it stores. UpdateItem then picks one of the row's
 * looks from the level that UpgradeManager holds. While the button is held, AsyncLevelUp raises
 * that level locally and refreshes the whole tab; RequestAsync then reports the level reached to
 * the server.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The row of an upgrade: its bonus now and after the next step, and the button that takes that step.</summary>
public sealed class CharacterViewItem : Component
{
    private const int LevelText = 819002;
    private const int GainText = 819003;
    private const int LastTeamLevelText = 46194;

    private DesignUpgrade.Data _designUpgrade = null!;
    private CharacterViewBase _viewBase = null!;

    public int Id => _designUpgrade._id;

    private static UpgradeManager Upgrades => UpgradeManager.Instance;

    /// <summary>
    /// Read from the manager at each use, for the slot in use, so the row keeps no copy that could
    /// go stale after a step or a change of preset.
    /// </summary>
    private int Level => Upgrades.GetLevel(Id);

    /// <summary>The level after one more step.</summary>
    private int Target => Math.Min(Level + _viewBase.UpgradeCount, _designUpgrade.MaxLevel());

    public void Init(DesignUpgrade.Data designUpgrade, CharacterViewBase viewBase)
    {
        (_designUpgrade, _viewBase) = (designUpgrade, viewBase);
        Node.Name = Id.ToString(CultureInfo.InvariantCulture);
        Node.SetText("Title", designUpgrade._name);
        Node.SetIcon("Icon", designUpgrade._sprite);
        HoldToLevel.Add(Node.Require("State/Normal/Use/On"), AsyncLevelUp, RequestAsync);
        Node.OnClick("State/Normal/Use/Off", static () => InstanceMsg.AddMsg(Texts.NotEnough));
        UpdateItem();
    }

    /// <summary>
    /// The order of the checks matters: a locked upgrade shows its condition before anything else,
    /// and a maxed one never reaches ShowStep, where no next level would be left to price.
    /// </summary>
    public void UpdateItem()
    {
        var (level, maxLevel) = (Level, _designUpgrade.MaxLevel());
        Node.SetText("LV", LevelText, level, maxLevel);
        if (!Upgrades.IsOpenUpgrade(Id))
        {
            Node.ShowOnly("State/NotOpen").SetText("NeedLabel", DescribeCondition());
        }
        else if (level >= maxLevel)
        {
            Node.ShowOnly("State/Max").SetText("Stat/Before", DescribeBonus(level));
        }
        else if (!CUser.HasUseFor(TableManager.Require<DesignContentsFunction>().Require(_designUpgrade._contentsFunctionType)))
        {
            Node.ShowOnly("State/NotOpen").SetText("NeedLabel", LastTeamLevelText);
        }
        else
        {
            ShowStep(Node.ShowOnly("State/Normal"), level, Target);
        }
    }

    /// <summary>Returns whether the mark is shown: until the list is built anew.</summary>
    public bool UpdateNew() => Node.SetActive("New", Node.Require("New").ActiveSelf || Upgrades.IsNewUpgrade(Id));

    /// <summary>
    /// With level 8, a step of 10 and a maximum of 15, the target is 15: the label shows a gain of
    /// 7 and the price covers levels 9 to 15.
    /// </summary>
    private void ShowStep(Node look, int level, int target)
    {
        // If both bonuses read the same in the usual format, both are written again in the exact
        // one, so that a small gain still shows.
        var isExact = DescribeBonus(level) == DescribeBonus(target);
        look.SetText("Stat/Before", DescribeBonus(level, isExact));
        look.SetText("Stat/After", DescribeBonus(target, isExact));

        var price = UpgradeRules.GetPrice(_designUpgrade, level, target);
        var button = look.SetOn("Use", Upgrades.CheckConsumeResult(_designUpgrade._type, price));
        var (itemId, count) = price.GetAt(0);
        button.SetText("Label", GainText, target - level);
        button.SetAmount("Cost", itemId, count);
    }

    private string DescribeBonus(int level, bool isExact = false) => Texts.Format(
        _designUpgrade._description,
        BonusValue.Of(
            ContentsFunction.GetValue((int)FunctionType.Upgrade_up, _designUpgrade.GetFunctionValue(level), character: null, Id), isExact, isStep: true));

    /// <summary>
    /// Names one obstacle at a time: the required upgrade appears only once the team level is
    /// reached. With team level 30 and another upgrade at 5 needed, a team of level 20 reads about
    /// 30 first.
    /// </summary>
    private string DescribeCondition() =>
        Global.Instance.GetUserLevel() >= _designUpgrade._needCharacterLevel && _designUpgrade._needUpgrade is [var needed, var level, ..]
            ? Texts.Format(Texts.NeedsLevelOf, Texts.Get(TableManager.Require<DesignUpgrade>().Require(needed)._name), level)
            : Texts.Format(Texts.NeedsTeamLevel, _designUpgrade._needCharacterLevel);

    /// <summary>
    /// False leaves the row as it was. After a success the whole tab is refreshed, because the
    /// price paid can change what the other rows can afford and the new level can open some of
    /// them.
    /// </summary>
    private bool AsyncLevelUp()
    {
        if (!Upgrades.TryLevelUp(_designUpgrade, Target))
        {
            return false;
        }

        SceneDirector.GetCurScene()?.InvokeUpdateInventory();
        AnchoredEffect.Play(Node.Require("Icon"), "Prefab_LevelUpEffect");
        _viewBase.UpdateView();
        return true;
    }

    /// <summary>
    /// Sends the level now held locally, not the number of steps, so one request can cover several
    /// of them.
    /// </summary>
    private void RequestAsync(UIButton button) => WebConnector.Add<WWWUpUpgrade>().Send(
        req => req._data = new() { _slot = Upgrades.GetSlot(_designUpgrade._type), _designId = Id, _level = Level });
}
