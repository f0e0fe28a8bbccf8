namespace Brimoth;

/// <summary>Somebody's equipment: the signed-in player's, or that of an account of the server.</summary>
public interface IEquipmentRecords
{
    IStageRecords Stages { get; }

    long AltarExp { get; }

    /// <summary>The item is in the store, even if its count is 0.</summary>
    bool IsHeld(int itemId);

    /// <summary>The growth of a piece; null for one that never grew.</summary>
    Equipment? GetEquipment(int itemId);
}
