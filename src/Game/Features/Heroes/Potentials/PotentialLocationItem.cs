namespace Brimoth;

/// <summary>The socket of a potential in the circle around the hero; a press locks or unlocks it.</summary>
public sealed class PotentialLocationItem : PotentialSlot
{
    /// <summary>Each is a child of that name.</summary>
    public enum ItemState
    {
        Off = 0,
        On = 1,
        Lock = 2,
    }

    public ItemState State => Entry switch
    {
        null => ItemState.Off,
        { isLocked: true } => ItemState.Lock,
        _ => ItemState.On,
    };

    public override void UpdateView()
    {
        ChangeState(State);
        if (Row is { } row)
        {
            Node.SetIcon($"{State}/Icon", row._iconSprite);
        }
    }

    public void ChangeState(ItemState state) => Node.ShowOnly($"{state}");

    /// <summary>Reveals the potential that was rolled.</summary>
    public void ShowEffect(bool isSkip)
    {
        UpdateView();
        AnchoredEffect.Play(Node.Parent!, isSkip ? "Prefab_Fx_Potential_Skip" : "Prefab_Fx_Potential_Open");
    }
}
