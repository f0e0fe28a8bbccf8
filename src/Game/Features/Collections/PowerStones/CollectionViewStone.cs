namespace Brimoth;

/// <summary>The power stones, and the material slots whose steps raise them.</summary>
public sealed class CollectionViewStone : CollectionViewBase
{
    private const int AllAtTopText = 46110;
    private const int SlotAtTopText = 46109;
    private const int StepText = 821015;
    private const int MaxText = 813101;
    private const float ToolTipSeconds = 2;

    private static PowerStoneManager Stones => PowerStoneManager.Instance;

    private static List<DesignPowerStoneFunction.Data> Kinds => TableManager.Require<DesignPowerStoneFunction>()._data;

    private static IEnumerable<int> Slots => TableManager.Require<DesignPowerStoneMaterial>()._levelData.Keys;

    public override void Init()
    {
        base.Init();
        Node.FillGrid("Grid", Node.Require("Prefab_PowerStoneCard"), Kinds, (card, kind) =>
        {
            card.Name = $"{kind._id}";
            card.SetText("Name", kind._name);
            card.OnClick("", () => SelectPowerStone(kind));
        });
        Node.FillGrid("Material/Grid", Node.Require("Material/Slot"), Slots, (button, slot) =>
        {
            button.Name = $"{slot}";
            button.Require<PriceButton>().OnPayHeld(_ => SelectPowerStoneMaterial(slot));
        });
    }

    public override void ExitView() => AnchoredEffect.Stop(Node);

    public override void UpdateView()
    {
        Kinds.ForEach(ShowStone);
        foreach (var slot in Slots)
        {
            ShowSlot(slot);
        }
    }

    public override void UpdateItem() => UpdateView();

    public override void Ack(AckState ackState, long value)
    {
        if (ackState == AckState.PowerStoneMaterial)
        {
            UpdateView();
            AnchoredEffect.Play(Node.Require($"Grid/{value}/Effect"), "Prefab_RelicLvUpEffect");
            SelectPowerStone(TableManager.Require<DesignPowerStoneFunction>().Require((int)value));
            Invoke(HideToolTip, ToolTipSeconds);
        }
    }

    private static int LevelOf(DesignPowerStoneFunction.Data kind) => Stones.GetPowerStone(kind._id)?._level ?? 0;

    private void ShowStone(DesignPowerStoneFunction.Data kind)
    {
        var card = Node.Require($"Grid/{kind._id}");
        var level = LevelOf(kind);
        card.SetCollectible("Icon", kind._sprite, isOwned: level > 0);
        card.SetText("Lv", kind.GetPowerStoneFunctionLevel(level + 1) is null ? Texts.Get(MaxText) : $"Lv. {level}");
        card.SetText("Percent", kind.GetContentsFunction(level) is [var bonus, ..] ? TableManager.GetContentsFunctionValue(bonus) : "");
    }

    private void ShowSlot(int slot)
    {
        var button = Node.Require<PriceButton>($"Material/Grid/{slot}");
        var step = Stones.GetPowerStoneMaterial(slot)?._step ?? 0;
        var isAllMax = Stones.CheckPowerStoneAllMax();
        if (!isAllMax && PowerStoneRules.GetStepPrice(slot, step) is { } price)
        {
            button.Caption = Texts.Format(StepText, slot, step + 1);
            button.Show(price);
        }
        else
        {
            button.Caption = Texts.Get(MaxText);
            button.ShowOff(Texts.Get(isAllMax ? AllAtTopText : SlotAtTopText));
        }

        button.Node.SetActive("New", button.IsReady);
    }

    private void SelectPowerStone(DesignPowerStoneFunction.Data kind)
    {
        var bonuses = kind.GetContentsFunction(Math.Max(1, LevelOf(kind)));
        CancelInvoke(HideToolTip);
        SimpleToolTip.Add(Node).Show(Node.Require($"Grid/{kind._id}").WorldPosition, TableManager.GetContentsFunctionDesc(bonuses));
    }

    private void HideToolTip() => SimpleToolTip.Add(Node).HideToolTip();

    private void SelectPowerStoneMaterial(int slot)
    {
        var call = WebConnector.Add<WWWPowerStoneMaterial>();
        Node.Require("Material/Grid").AllBelow<UIButton>().ForEach(call.BtnLock);
        call.Send(req => req._slot = slot);
    }
}
