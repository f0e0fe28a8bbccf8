/*
 * Resolves an owned item's static data through its design id: the item row comes first, and its
 * values lead on to the grade, sub-grade and text.
 */
namespace Brimoth;

/// <summary>An owned item.</summary>
public class Item : BaseObject
{
    /// <summary>Null when the item table has no such row.</summary>
    public DesignItem.Data? GetDesignItem() => TableManager.Get<DesignItem>()?.GetData(_designId);

    /// <summary>
    /// Without an item row the lookup still runs, with key 0.
    /// </summary>
    public DesignItemGrade.Data? GetDesignItemGrade() => TableManager.Get<DesignItemGrade>()?.GetData(GetDesignItem()?._grade ?? 0);

    public DesignItemSubGrade.Data? GetDesignItemSubGrade() => TableManager.Get<DesignItemSubGrade>()?.GetData(GetDesignItem()?._subGrade ?? 0);

    public override string GetName() => Texts.Get(GetDesignItem()?._name ?? 0);

    public virtual string GetDescription() => "";

    /// <summary>
    /// The narrower return type spares callers a cast.
    /// </summary>
    public override Item Copy() => (Item)base.Copy();
}
