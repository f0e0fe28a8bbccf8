namespace Brimoth;

/// <summary>A tab of <see cref="PopupCollection"/>. Except for <see cref="Init"/>, the hub calls only the tab that is shown.</summary>
public abstract class CollectionViewBase : Component
{
    /// <summary>What an answer has changed. The shown tab also gets the states meant for other tabs.</summary>
    public enum AckState
    {
        RelicMake,
        RelicLevelUp,
        PowerStoneMaterial,
        LegendLearn,
        LegendEquip,
        LegendLevelUp,
        LegendFameUp,
        TreasureBuy,
        TreasureSell,
        TreasureLevelUp,
        Gacha,
        GachaRecordReward,
        ArtifactUpgrade,
        ArtifactExpandLevel,
        ArtifactDivide,
        PetEquip,
        PetLevelUp,
        ChangePresetName,
    }

    /// <summary>The hub's currency bar. A tab may fill it in <see cref="EnterView"/>.</summary>
    protected CurrencyBar Currencies => Node.Parent!.Require<CurrencyBar>("MoneyPosition");

    /// <summary>Once, before the tab is first shown. Call it first: it binds every button of the tab to <see cref="Message"/>.</summary>
    public virtual void Init() => SceneDirector.BuildButtonMessage(Node, Message);

    public virtual void EnterView() { }

    public virtual void ExitView() { }

    public virtual void UpdateView() { }

    /// <param name="value">The id of what has changed, where the state has one.</param>
    public virtual void Ack(AckState ackState, long value) { }

    public virtual bool Message(UIButton btn) => false;

    /// <summary>False when the tab has used the press on "Close", as for closing its detail panel.</summary>
    public virtual bool IsClose() => true;

    public virtual void UpdateItem() { }

    public virtual void UpdateNew() { }
}
