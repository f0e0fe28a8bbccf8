/*
 * Init puts a card on each numbered place of the template, and UpdateView refreshes those cards. A
 * tap opens the detail popup, which does the levelling.
 */
namespace Brimoth;

/// <summary>The tree of characteristics. Its template has a place for each, named by the id.</summary>
public sealed class CharacterViewCharacteristic : CharacterTab
{
    private readonly List<CharacteristicCard> _objList = [];

    /// <summary>
    /// Tells the detail popup's Ack which effect to play.
    /// </summary>
    public enum AckState
    {
        Get = 0,
        LevelUp = 1,
    }

    /// <summary>
    /// Joins the item types of two level tables, so the characteristics' own costs are only part of
    /// the list.
    /// </summary>
    public override IEnumerable<int> Currencies =>
        [.. TableManager.Require<DesignCharacteristicLevel>()._needTypeList, .. TableManager.Require<DesignUpgradeLevel>()._needTypeList];

    public void Init()
    {
        foreach (var place in Node.Require("ScrollView").Children)
        {
            // Children whose name is not a number get no card.
            if (int.TryParse(place.Name, out var id))
            {
                var card = CharacteristicCard.Add(place, id);
                card.Node.Name = place.Name;
                card.Node.OnClick("", () => SelectCharacteristic(id));
                _objList.Add(card);
            }
        }
    }

    public override void UpdateView() => _objList.ForEach(card => card.UpdateInfo());

    private static void SelectCharacteristic(int id) => PopupManager.Open<PopupCharacter_CharacteristicDetailInfo>().InitPopup(id);
}
