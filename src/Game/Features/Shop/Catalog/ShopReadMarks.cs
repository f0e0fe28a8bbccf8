/*
 * Keeps one option per tab, set when the tab is opened and read for the red dots.
 */
namespace Brimoth;

/// <summary>The tabs of a shop that the player has opened on this device.</summary>
public sealed class ShopReadMarks
{
    private const string Read = "1";

    private readonly string _infix;

    private ShopReadMarks(string infix) => _infix = infix;

    public static ShopReadMarks Shop { get; } = new("ShopN");

    public static ShopReadMarks PopupShop { get; } = new("PShopN");

    public bool IsRead(int popupGroup, int categoryGroup) => Option.GetOption(Key(popupGroup, categoryGroup), "0") == Read;

    public void Set(int popupGroup, int categoryGroup) => Option.SetOption(Key(popupGroup, categoryGroup), Read);

    /// <summary>
    /// Tab 3 of group 0 in Shop gives "0G3ShopN7" for user 7, so shops and accounts keep separate
    /// marks.
    /// </summary>
    private string Key(int popupGroup, int categoryGroup) => $"{popupGroup}G{categoryGroup}{_infix}{Global.Instance._User._id}";
}
