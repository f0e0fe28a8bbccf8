/*
 * Runs a detail popup for one legend row at a time. InitPopup and the header arrows both go
 * through Select, which sets Row and the card, and ShowDetailInfo then draws the shared parts and
 * ends with the heir's ShowGrowth. Ack and UpdateItem repeat that drawing for the current Row, so
 * InitPopup has to come first. Learn and ToggleEquip only send requests and leave the display as
 * it is.
 */
using AckState = Brimoth.CollectionViewBase.AckState;

namespace Brimoth;

/// <summary>Base of the legend and weapon core details: paging through the category, learning and equipping.</summary>
public abstract class PopupLegendDetailBase(string learnEffect) : PopupBase
{
    private const int EquipText = 21506;
    private const int TakeOffText = 21509;
    private const int OnlyOnNormalStageText = 46056;

    private LegendCard _card = null!;

    protected static LegendManager Legends => LegendManager.Instance;

    protected DesignLegend.Data Row { get; private set; } = null!;

    /// <summary>Null until it is learned.</summary>
    protected Legend? Owned => Legends.GetLegend(Row._id);

    protected DetailHeader Header => Node.Require<DetailHeader>("Header");

    protected Node EffectPosition => Node.Require("EffectPosition");

    private PriceButton LearnButton => Node.Require<PriceButton>("NeedItemRoot/GetBtn");

    public virtual void InitPopup(DesignLegend.Data legend)
    {
        LearnButton.OnPay(Learn);
        Select(legend);
    }

    /// <summary>
    /// Only learning plays the effect, but each state leads to a redraw.
    /// </summary>
    public virtual void Ack(AckState ackState)
    {
        if (ackState == AckState.LegendLearn)
        {
            AnchoredEffect.Play(EffectPosition, learnEffect);
        }

        ShowDetailInfo();
    }

    public override void UpdateItem() => ShowDetailInfo();

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "EquipBtn":
                ToggleEquip(btn);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Shows the parts that differ between the heirs.</summary>
    protected abstract void ShowGrowth();

    private void Select(DesignLegend.Data legend)
    {
        var category = TableManager.Require<DesignLegend>().FindCategory(legend._category) ?? [];
        Row = legend;
        // An effect started for the legend shown before would otherwise play on over the new one.
        AnchoredEffect.Stop(Node);
        _card = Header.ShowCard(holder => LegendCard.AddOfCategory(holder, legend));
        // The arrows are bound again on each page, because their position counts from the legend
        // just selected.
        Header.ShowArrows(category.IndexOf(legend), category.Count, index => Select(category[index]));
        ShowDetailInfo();
    }

    private void ShowDetailInfo()
    {
        var grade = TableManager.Require<DesignLegendGrade>().Require(Row._legendGrade);
        _card.SetCard(Row._id);
        Header.Show(Texts.Get(Row._name), Texts.Get(grade._name), grade._textColor);
        Node.SetActive("HaveRoot", Owned is not null);
        Node.SetText("HaveRoot/Buttons/EquipBtn", Legends.IsEquip(Row._id) ? TakeOffText : EquipText);
        // Price and missing items are filled in only while the legend isn't learned; otherwise
        // their root is hidden.
        if (Node.SetActive("NeedItemRoot", Owned is null))
        {
            Header.ShowNotOwned();
            CheckConsume.Add(Node.Require("NeedItemRoot/ItemCardPosition"), Row._needItem).MarkMissing();
            LearnButton.Show(Row._needItem);
            LearnButton.Node.SetActive("New", Legends.IsGet(Row._id));
        }

        ShowGrowth();
    }

    private void Learn(UIButton button) => WebConnector.Add<WWWLearnLegend>().Send(req => req._legendId = Row._id, button);

    private void ToggleEquip(UIButton button)
    {
        // Only a world known not to be normal blocks the change. Without a battle or a world the
        // left side is null, which doesn't equal false, and the request goes out.
        if (MainScene.CurrentBattle?._designWorld?.IsNormalWorld() == false)
        {
            InstanceMsg.AddMsg(OnlyOnNormalStageText);
            return;
        }

        // With 7 worn, a press on 7 sends 0 and 7 to take it off, and a press on 9 sends 9 and 7
        // to swap.
        var worn = Legends.GetLegendEquip(Row._category);
        WebConnector.Add<WWWEquipLegend>()
            .Send(req => (req._legendEquipId, req._prevLegendEquipId) = (worn == Row._id ? 0 : Row._id, worn), button);
    }
}
