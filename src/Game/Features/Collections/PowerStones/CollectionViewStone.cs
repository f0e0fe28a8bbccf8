/*
 * Shows every power stone at its place on the screen, and below them the material slots whose
 * steps are paid for. Init builds the cards and slot buttons and names them by id, and the later
 * methods find them by that name. UpdateView asks PowerStoneRules for the stone that grows next
 * and draws all else around it. A held press on a slot sends a request, and Ack then redraws and
 * plays the effect on the raised stone.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The power stones, and the material slots whose steps raise them.</summary>
public sealed class CollectionViewStone : CollectionViewBase
{
    private const int AllAtTopText = 46110;
    private const int SlotAtTopText = 46109;
    private const int SlotText = 821015;
    private const int NextText = 821019;
    private static readonly Color Gained = Util.GetColor(180, 240, 138);
    private static readonly Color NotGained = Util.GetColor(180, 190, 230);

    private static PowerStoneManager Stones => PowerStoneManager.Instance;

    private static List<DesignPowerStoneFunction.Data> Kinds => TableManager.Require<DesignPowerStoneFunction>()._data;

    private static IEnumerable<int> Slots => TableManager.Require<DesignPowerStoneMaterial>()._levelData.Keys;

    public override void Init()
    {
        base.Init();
        Node.FillGrid("Grid", Node.Require("Prefab_PowerStoneCard"), Kinds, (card, kind) =>
        {
            // The id as a name is the key by which ShowStone, PlaceOf and Ack find the card again.
            card.Name = $"{kind._id}";
            card.SetText("Name", kind._name);
            card.OnClick("", () => SimpleToolTip.Add(Node).Show(PlaceOf(kind._id), Describe(kind)));
        });
        // The grid only creates the cards; each is then moved to the node under Places that bears
        // its id, so a new stone needs such a node.
        foreach (var card in Node.Require("Grid").Children)
        {
            card.Position = Node.Require($"Places/{card.Name}").Position;
        }

        Node.FillGrid("Material/Grid", Node.Require("Material/Slot"), Slots, (button, slot) =>
        {
            button.Name = $"{slot}";
            button.Require<PriceButton>().OnPayHeld(_ => SelectPowerStoneMaterial(slot));
        });
    }

    public override void ExitView() => AnchoredEffect.Stop(Node);

    public override void UpdateView()
    {
        // The lowest level comes next, and the lowest id among equals: with stones 1, 2 and 3 at
        // levels 3, 2 and 2 it is stone 2.
        var next = PowerStoneRules.GetNext(Stones.GetLevel);
        Kinds.ForEach(kind => ShowStone(kind, isNext: kind == next));
        Node.SetActive("AllAtTop", next is null);
        Node.ShowOnly(next is null ? "Material/Note/AllAtTop" : "Material/Note/Growing");
        // SetActive hands back the state it was given, so next is not null inside.
        if (Node.SetActive("Next", next is not null))
        {
            Node.SetIcon("Next/Icon", next!._sprite);
            // The row for one level higher exists, because GetNext considers only stones that have
            // one.
            Node.SetText("Next/Hint", NextText, Texts.Get(next._name),
                TableManager.GetContentsFunctionDesc(next.GetContentsFunction(Stones.GetLevel(next._id) + 1)));
        }

        foreach (var slot in Slots)
        {
            ShowSlot(slot, next);
        }
    }

    /// <summary>
    /// A change in the inventory can make any slot payable or not, so everything is drawn again.
    /// </summary>
    public override void UpdateItem() => UpdateView();

    /// <summary>
    /// The value is the id of the raised stone. Its level is read from the manager, which must hold
    /// the new record by now.
    /// </summary>
    public override void Ack(AckState ackState, long value)
    {
        if (ackState == AckState.PowerStoneMaterial)
        {
            UpdateView();
            AnchoredEffect.Play(Node.Require($"Grid/{value}/Effect"), "Prefab_RelicLvUpEffect");
            SimpleToolTip.Add(Node).ShowBriefly(PlaceOf((int)value), Describe(TableManager.Require<DesignPowerStoneFunction>().Require((int)value)));
        }
    }

    private void ShowStone(DesignPowerStoneFunction.Data kind, bool isNext)
    {
        var card = Node.Require($"Grid/{kind._id}");
        var level = Stones.GetLevel(kind._id);
        card.SetCollectible("Icon", kind._sprite, isOwned: level > 0);
        // The top is known by the missing row above: if the last row is 10, level 9 shows "Lv. 9"
        // and level 10 shows the text for the maximum.
        card.SetText("Lv", kind.GetPowerStoneFunctionLevel(level + 1) is null ? Texts.Get(Texts.Max) : $"Lv. {level}");
        card.SetOn("Plate", level > 0);
        card.SetActive("Next", isNext);
        // A stone that is not owned has level 0 and borrows the row of level 1, from which it
        // shows just the name of the first bonus.
        var bonuses = kind.GetContentsFunction(Math.Max(1, level));
        card.SetText("Bonus", level > 0 ? TableManager.GetContentsFunctionDesc(bonuses) : TableManager.GetContentsFunctionName(bonuses[0])).Color =
            level > 0 ? Gained : NotGained;
    }

    private void ShowSlot(int slot, DesignPowerStoneFunction.Data? next)
    {
        var button = Node.Require<PriceButton>($"Material/Grid/{slot}");
        // A slot without a record stands at step 0.
        var step = Stones.GetPowerStoneMaterial(slot)?._step ?? 0;
        // Null for two reasons: all stones are at the top, or this slot is on its last step. The
        // text below tells them apart.
        var price = next is null ? null : PowerStoneRules.GetStepPrice(slot, step);
        if (button.Node.SetActive("Steps", price is not null))
        {
            button.Node.SetText("Steps/Count", $"{step}/{TableManager.Require<DesignPowerStoneMaterial>().GetStepCount(slot)}");
            button.Caption = Texts.Format(SlotText, slot);
            button.Show(price!);
        }
        else
        {
            button.ShowMax(Texts.Get(next is null ? AllAtTopText : SlotAtTopText));
        }

        // IsReady is read after Show or ShowMax has set the button for this slot.
        button.Node.SetActive("New", button.IsReady);
    }

    private Vector3 PlaceOf(int kindId) => Node.Require($"Grid/{kindId}").WorldPosition;

    private static string Describe(DesignPowerStoneFunction.Data kind) =>
        TableManager.GetContentsFunctionDesc(kind.GetContentsFunction(Math.Max(1, Stones.GetLevel(kind._id))));

    private void SelectPowerStoneMaterial(int slot)
    {
        var call = WebConnector.Add<WWWPowerStoneMaterial>();
        // All slot buttons are handed to the call, not just the pressed one, because they all
        // raise the same next stone.
        Node.Require("Material/Grid").AllBelow<UIButton>().ForEach(call.BtnLock);
        call.Send(req => req._slot = slot);
    }
}
