namespace Brimoth;

/// <summary>Shows one of the six potential slots of a hero.</summary>
public abstract class PotentialSlot : Component
{
    private int _characterId;

    /// <summary>From 1.</summary>
    public int Idx { get; private set; }

    /// <summary>Null while the slot is empty.</summary>
    public GetCharacterMagicAck.CharacterMagic? Entry =>
        Global.Instance._characterMagicManager.GetMagicData(_characterId, Idx, out var entry) ? entry : null;

    /// <inheritdoc cref="Entry"/>
    public DesignCharacterMagic.Data? Row => TableManager.Require<DesignCharacterMagic>().GetData(Entry?.designID ?? 0);

    public void Init(Character character, int idx)
    {
        (_characterId, Idx) = (character._designId, idx);
        UpdateView();
    }

    public abstract void UpdateView();
}
