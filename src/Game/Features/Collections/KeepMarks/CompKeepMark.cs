/*
 * Shows one keep mark and makes its attempts. An attempt books the price of the next level and
 * then lets KeepMarkManager draw, so the new level and fail count are known before the server
 * answers. Holding the button counts attempts in _levelUpCount until RequestAsync sends them;
 * LevelUpAll returns its count to the tab, which sends it. UpdateView reads everything anew from
 * the manager and the tables, so it can be called after any change.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The row of one keep mark. Its attempts are decided here, by draws that the server repeats.</summary>
public sealed class CompKeepMark : Component
{
    private const int SuccessRateText = 500102;
    private const int PlusRateText = 821010;
    private const int MaxNameText = 821011;

    /// <summary>A success rate of 100 % in the table's units.</summary>
    private const int FullRate = 10000;
    private const float RepeatSeconds = 0.2f;
    private const int RateGap = 10;

    /// <summary>
    /// Set by Init, as is _hold; the other methods need both.
    /// </summary>
    private DesignKeepMark.Data _designKeepMark = null!;
    private HoldToLevel _hold = null!;

    /// <summary>The attempts that are not sent yet.</summary>
    private int _levelUpCount;

    /// <summary>
    /// Full grown means that the enchant table has no row for the level after the present one.
    /// </summary>
    public bool IsFullGrown => Next is null;

    private static KeepMarkManager Marks => KeepMarkManager.Instance;

    private int Id => _designKeepMark.id;

    /// <summary>
    /// 0 without a record, and also after attempts that have all failed.
    /// </summary>
    private int Level => Marks.Get(Id)?._level ?? 0;

    /// <summary>Null at the last level.</summary>
    private DesignKeepMarkEnchant.Data? Next =>
        TableManager.Require<DesignKeepMarkEnchant>().GetData(_designKeepMark.keepMarktype, Level + 1);

    public void Init(DesignKeepMark.Data row)
    {
        _designKeepMark = row;
        Node.Name = $"{row.id}";
        // The material is that of level 1, or id 0 when the table has no such row; Require is then
        // asked for item 0.
        var material = TableManager.Require<DesignItem>().Require(MaterialOf(row)).MakeItem();
        ItemCard.Add(Node.Require("ItemCardPosition"), material, baseTouch: true, isCondtion: false);
        // AsyncLevelUp makes one attempt and tells whether it could; RequestAsync sends the
        // attempts counted so far as one request.
        _hold = HoldToLevel.Add(Node.Require("Open/Buttons/LvUpBtn"), AsyncLevelUp, RequestAsync, RepeatSeconds);
        Node.OnClick("Open/Buttons/SellBtn", () =>
            PopupManager.Open<PopupItemSellConfirm>().InitPopup(Marks.GetSellList(Id), PopupItemSellConfirm.SellType.KeepMark));
    }

    public bool IsAuto() => _hold.IsHeld;

    public void UpdateView()
    {
        // Read once, so that name, bonus and buttons all show the same level.
        var (level, next) = (Level, Next);
        Node.SetText("NameLabel", FormatName(level, isMax: next is null));
        // Without a next level the second list is null, and SetBonus then writes the present
        // values alone.
        Node.SetBonus("Description", _designKeepMark.GetContentsFunction(level),
            next is null ? null : _designKeepMark.GetContentsFunction(level + 1));
        Node.Require("ItemCardPosition").GetBelow<ItemCard>()?.GetRenderTarget()?.Color = Silhouette.ColorOf(Marks.IsOpen(Id));
        // This also switches the cover on or off, so it must run before the early return. A locked
        // row still shows its name, bonus and darkened or plain card.
        var isLocked = CheckNotOpen();
        Node.SetActive("Open", !isLocked);
        if (isLocked)
        {
            return;
        }

        Node.SetActive("Open/Rate", next is not null);
        if (next is null)
        {
            ShowLeftovers();
        }
        else
        {
            ShowNextAttempt(next);
        }
    }

    /// <summary>Makes attempts until the materials run out. The caller sends the request.</summary>
    public KeepMarkLevelUpAllData LevelUpAll()
    {
        // Next is read again for each attempt, so the price follows the level. From level 3, a
        // success, a failure and a success give BeforeLevel 3, AfterLevel 5 and Attempts 3. The
        // loop ends at the last level or when the price can't be booked.
        var (before, attempts) = (Level, 0);
        while (Attempt() is not null)
        {
            attempts++;
        }

        return new(Id, MaterialOf(_designKeepMark), before, Level, attempts);
    }

    public void PlayEffect(bool isSuccess) =>
        AnchoredEffect.Play(Node.Require("EffectPosition"), isSuccess ? "Prefab_KeepMarkEnchant" : "Prefab_KeepMarkEnchant_Fail");

    /// <summary>The item that enchants a mark also gives it its name and picture.</summary>
    private static int MaterialOf(DesignKeepMark.Data row) =>
        TableManager.Require<DesignKeepMarkEnchant>().GetData(row.keepMarktype, 1)?._needItem.Keys.FirstOrDefault() ?? 0;

    /// <summary>
    /// A mark at level 0 shows its bare name, at level 3 the name with "Lv. 3", and at the last
    /// level the text for the maximum.
    /// </summary>
    private string FormatName(int level, bool isMax)
    {
        var name = Texts.ItemName(MaterialOf(_designKeepMark));
        if (level == 0)
        {
            return name;
        }

        return isMax ? Texts.Format(MaxNameText, name, level) : $"{name} Lv. {level}";
    }

    /// <summary>Shows the cover and its condition while the mark is locked, and returns whether it is.</summary>
    private bool CheckNotOpen()
    {
        if (!Node.SetActive("NotOpen", !Marks.IsOpen(Id)))
        {
            return false;
        }

        var row = _designKeepMark;
        // The team level is named first. The required mark is named once that level is reached,
        // and only if needkeepMark holds at least an id and a level.
        var hasTeamLevel = Global.Instance.GetUserLevel() >= row.needCharacterLevel;
        Node.SetText("NotOpen/ConditionLabel", hasTeamLevel && row.needkeepMark is [var id, var level, ..]
            ? Texts.Format(Texts.NeedsLevelOf, Texts.ItemName(MaterialOf(TableManager.Require<DesignKeepMark>().Require(id))), level)
            : Texts.Format(Texts.NeedsTeamLevel, row.needCharacterLevel));
        return true;
    }

    private void ShowNextAttempt(DesignKeepMarkEnchant.Data next)
    {
        // Each failure adds plusSuccessRate, capped so that both rates together stay within
        // FullRate. With successRate 3000, plusSuccessRate 500 and 4 failures the bonus is 2000,
        // shown as 0.3 and 0.2; with 20 failures, 10000 is cut to 7000.
        var plusRate = Math.Min((Marks.Get(Id)?._failCount ?? 0) * next.plusSuccessRate, FullRate - next.successRate);
        var rate = Node.SetText("Open/Rate/SuccessRate", SuccessRateText, (double)next.successRate / FullRate);
        var bonus = Node.SetText("Open/Rate/PlusSuccessRate", plusRate > 0 ? Texts.Format(PlusRateText, (double)plusRate / FullRate) : "");
        // The bonus stands right behind the rate, whose width is known only once its text is set.
        bonus.Node.Position = rate.Node.Position + new Vector3(rate.TextSize.X + RateGap, 0, 0);
        var button = Node.ShowOnly("Open/Buttons/LvUpBtn");
        button.Require<PriceButton>().Show(next._needItem);
        button.SetActive("New", Marks.IsNew(Id));
    }

    private void ShowLeftovers()
    {
        // The button has room for the first leftover item; the popup behind it gets the whole
        // list.
        if (Marks.GetSellList(Id) is { Count: > 0 } leftovers && leftovers.GetAt(0) is var (itemId, count))
        {
            Node.ShowOnly("Open/Buttons/SellBtn").SetAmount("Cost", itemId, count);
        }
        else
        {
            Node.ShowOnly("Open/Buttons/MaxBtn");
        }
    }

    /// <summary>Whether it succeeded; null when none could be made.</summary>
    private bool? Attempt() => Next is { } next && HoldToLevel.TryBook(next._needItem) ? Marks.Enchant(Id, next) : null;

    private bool AsyncLevelUp()
    {
        // Null means that nothing was booked or drawn, so nothing may be counted. A failed draw is
        // false, not null, and does count.
        if (Attempt() is not { } isSuccess)
        {
            return false;
        }

        _levelUpCount++;
        PlayEffect(isSuccess);
        UpdateView();
        return true;
    }

    private void RequestAsync(UIButton button)
    {
        // The callback reads _levelUpCount, so the reset has to come after Send. Attempts made
        // later start a new count.
        WebConnector.Add<WWWLevelUpKeepMark>().Send(req => (req._designId, req._count) = ([Id], [_levelUpCount]), button);
        _levelUpCount = 0;
    }
}
