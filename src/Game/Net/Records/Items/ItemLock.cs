namespace Brimoth;

/// <summary>Protects one item from one purpose.</summary>
public sealed class ItemLock
{
    public Type _type;
    public int _itemId;
    public bool _isLock;

    /// <summary>What holds for an item without a record.</summary>
    public const bool DEFAULT_EQUIPMENTUPGRADE = false;
    public const bool DEFAULT_GRADEMERGE = true;

    public enum Type
    {
        None = 0,
        EquipmentUpgrade = 1,
        GradeMerge = 2,
        Max = 3,
    }

    public static bool IsLockedByDefault(Type type) => type switch
    {
        Type.EquipmentUpgrade => DEFAULT_EQUIPMENTUPGRADE,
        Type.GradeMerge => DEFAULT_GRADEMERGE,
        _ => false,
    };
}
