/*
 * Shows a pet either in a list, with pieces and marks, or in an equip slot, with just its look and
 * level. SetCard stores the pet, takes the pictures from the item row that the pet's design names,
 * and ends in ShowOwnership, which weighs the slot flag against what PetManager knows. The flag is
 * read only there, so it has to be set before the pet.
 */
namespace Brimoth;

/// <summary>A pet with its level and the pieces towards the next one.</summary>
public sealed class PetCard : Card
{
    private Pet? _pet;
    private DesignPet.Data? _designPet;

    /// <summary>The card sits in an equip slot and shows neither pieces nor marks.</summary>
    private bool _isEquipCard;

    public static PetCard Add(Node parent, int designId, bool isEquipCard) => Add(parent, OwnedOrFresh(designId), isEquipCard);

    public static PetCard Add(Node parent, Pet? pet, bool isEquipCard)
    {
        var card = Create<PetCard>(parent, "Prefab_PetCard");
        // Must come before SetCard, which reads the flag while it draws.
        card.SetEquipCard(isEquipCard);
        card.SetCard(pet);
        return card;
    }

    public void SetCard(int designId) => SetCard(OwnedOrFresh(designId));

    public void SetCard(Pet? pet)
    {
        (_pet, _designPet) = (pet, pet?.GetDesignPet());
        // A missing pet or design row falls back to item id 0. The item row, not the pet, decides
        // whether the card shows at all.
        var item = TableManager.Get<DesignItem>()?.GetData(_designPet?.itemId ?? 0);
        Node.SetActive("On", item is not null);
        Node.SetActive("Background", item is not null);
        if (pet is null || item is null)
        {
            return;
        }

        ShowBackground("Background", item._background, item._bgGradientTop, item._bgGradientBottom);
        Node.SetActive("On/Count/Background", item._background.IsActive);
        Node.SetIcon("On/Count/Background", item._background);
        ShowPicture("On/Image", item._sprite);
        ShowTag("On/Lv", $"Lv.{pet._level}");
        ShowOwnership(pet);
    }

    /// <summary>Takes effect when the card is set next.</summary>
    public void SetEquipCard(bool isEquipCard) => _isEquipCard = isEquipCard;

    /// <summary>
    /// Call it after SetCard, which switches the node on again unless the card is in an equip slot.
    /// </summary>
    public void HideCount() => Node.SetActive("On/Count", false);

    public void Select(bool isSelect) => Node.SetActive("On/Select", isSelect);

    public Pet? GetPet() => _pet;

    public DesignPet.Data? GetDesignPet() => _designPet;

    public UISprite GetRenderQTarget() => Node.Require<UISprite>("On/Image");

    /// <summary>
    /// An unowned pet is drawn from a new level 1 object that isn't given to the manager, so IsHave
    /// is still the test of ownership.
    /// </summary>
    private static Pet OwnedOrFresh(int designId) => PetManager.Instance.GetData(designId) ?? new Pet { _designId = designId, _level = 1 };

    /// <summary>
    /// Example: a pet that isn't owned shows its count and the NotHave mark in a list, without a
    /// level. In an equip slot the same pet shows its level, has no marks, and gets the image
    /// colour of an owned one.
    /// </summary>
    private void ShowOwnership(Pet pet)
    {
        var pets = PetManager.Instance;
        var isOwned = pets.IsHave(pet._designId);
        Node.SetActive("On/Count", !_isEquipCard);
        Node.SetActive("On/Equip", !_isEquipCard && pets.IsEquip(pet._designId));
        Node.SetActive("On/New", !_isEquipCard && pets.IsNew(pet._designId));
        Node.SetActive("On/NotHave", !_isEquipCard && !isOwned);
        Node.SetActive("On/Lv", _isEquipCard || isOwned);
        Node.SetColor("On/Image", Silhouette.ColorOf(_isEquipCard || isOwned));
        if (isOwned)
        {
            // Level data drives the pieces in both branches: an owned pet uses its current level
            // row, one not owned the price in the row of its level 1 object.
            ShowPiecesAfter(pet.GetDesignPetLevel());
        }
        else
        {
            // A pet that is only summoned has no price to gather.
            var price = pet.GetDesignPetLevel()?._needItem;
            ShowPieces(price, price is { Count: > 0 } ? null : NotOwned);
        }
    }
}
