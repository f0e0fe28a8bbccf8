/*
 * Shows one treasure and sends the requests that level it. Init wires both buttons once, and their
 * handlers read the fields only when pressed, so Show must have run before. Both ways of paying
 * share one request, which carries 0 rubies when materials pay.
 */
namespace Brimoth;

/// <summary>The panel that levels a treasure, with materials or with gems for those that are missing.</summary>
public sealed class TreasureDetailPanel : Component
{
    private const int LevelWithRubiesText = 21318;
    private const int NeedsTeamLevelText = 21357;

    /// <summary>The height of the list that this panel covers.</summary>
    public int _coveredHeight;

    private TreasureData _treasure = null!;
    /// <summary>
    /// Worked out anew by ShowPrice, which Show skips at the last level, where the LvUp node is
    /// hidden.
    /// </summary>
    private long _rubyCost;

    public DetailHeader Header => Node.Require<DetailHeader>("Header");

    public void Init()
    {
        Node.Require<PriceButton>("LvUp/LvUpBtn").OnPayHeld(button => Request(rubies: 0, button));
        Node.OnClick("LvUp/RubyLvUpBtn", button => RubyTopUp.Ask(LevelWithRubiesText, _rubyCost, () => Request(_rubyCost, button)));
    }

    public void Show(TreasureData treasure)
    {
        // Null when no level follows, which alone decides between the LvUp and LvMax nodes.
        var next = treasure.GetDesignTreasureLevel()?.Next();
        _treasure = treasure;
        Header.ShowCard(holder => TreasureCard.Add(holder, treasure._treasureId));
        Header.Show(Texts.Get(treasure.GetDesignTreasure()?.name ?? 0), itemGrade: 0);
        Header.ShowLevel(treasure._level, hasNext: next is not null);
        Node.Require<BonusLines>("Bonuses").Show(treasure.GetContentsFunction() ?? [], next?._contentsFunctionData);
        Node.SetActive("LvUp", next is not null);
        Node.SetActive("LvMax", next is null);
        if (next is not null)
        {
            ShowPrice(next);
        }
    }

    public void PlayLevelUp() => AnchoredEffect.Play(Node.Require("Header/EffectPosition"), "Prefab_TreasureLvUPEffect");

    private void ShowPrice(DesignTreasureLevel.Data next)
    {
        // With needUserLevel 30, a player at 29 sees the condition in the lacking colour, a barred
        // price and no gem button.
        var isReachable = Global.Instance.GetUserLevel() >= next.needUserLevel;
        var button = Node.Require<PriceButton>("LvUp/LvUpBtn");
        Node.SetText("LvUp/LvCondition", NeedsTeamLevelText, next.needUserLevel).Color = isReachable ? Color.White : NodeSetters.Lacking;
        if (isReachable)
        {
            button.Show(next._needItem);
        }
        else
        {
            button.ShowBarred(next._needItem);
        }

        _rubyCost = RubyTopUp.GetCost(next._needItem, next.needItemRubyValue);
        Node.SetActive("LvUp/RubyLvUpBtn", isReachable && _rubyCost > 0);
        Node.SetButtonCost("LvUp/RubyLvUpBtn", ItemIds.PaidGems, _rubyCost, "confirm");
    }

    /// <summary>
    /// The request names the level to reach, not the present one: a treasure at level 4 asks for 5.
    /// </summary>
    private void Request(long rubies, UIButton button) => WebConnector.Add<WWWLevelUpTreasure>()
        .Send(req => (req._treasureId, req._level, req._isCash) = (_treasure._treasureId, _treasure._level + 1, rubies), button);
}
