/*
 * Draws a small hero portrait: background and gradient come from the hero's keepsake item, the
 * picture from his actor row. InitData has to run before UpdateInfo, because it finds the design
 * row from which UpdateInfo takes the actor id. SetCollectionInfo is a separate step that compares
 * the hero on the card with the one in the inventory.
 */
namespace Brimoth;

/// <summary>The small portrait of a hero, in the colours of the item that summons him.</summary>
public sealed class ItemCharacterCard : BaseCard
{
    private DesignCharacter.Data? _designCharacter;

    public static ItemCharacterCard Add(Node parent, Character? data)
    {
        var card = Create<ItemCharacterCard>(parent, "Prefab_ItemCharacterCard");
        card.SetCard(data);
        return card;
    }

    /// <summary>
    /// Builds a character of level 1 and grade 1 from the id alone, so SetCollectionInfo then
    /// compares against grade 1.
    /// </summary>
    public static ItemCharacterCard Add(Node parent, int charcterId) =>
        Add(parent, new Character { _designId = charcterId, _level = 1, _grade = 1 });

    public override void InitData() =>
        _designCharacter = GetState() ? TableManager.Get<DesignCharacter>()?.GetData(_data!._designId) : null;

    public override void UpdateInfo()
    {
        if (!ShowState() || _on is null)
        {
            return;
        }

        // Without a keepsake row the background and gradient keep the look they had.
        if (TableManager.Get<DesignItem>()?.GetData(HeroRules.KeepsakeOf(_data!._designId)) is { } keepsake)
        {
            var background = _on.Child("Background");
            if (keepsake._background.IsActive)
            {
                SetSprite(background, keepsake._background);
            }

            if (background?.Child("BG")?.Get<UIPicture>() is { } light)
            {
                light.TopColor = keepsake._bgGradientTop;
                light.BottomColor = keepsake._bgGradientBottom;
            }
        }

        if (TableManager.Get<DesignActor>()?.GetData(_designCharacter?._actorId ?? 0) is { } actor)
        {
            SetSprite(_on.Child("Image"), actor._miniSprite);
        }
    }

    /// <summary>Dims the card while the player lacks this hero or has him at a lower grade.</summary>
    public void SetCollectionInfo(bool isNoHave)
    {
        if (!GetState() || _on is null)
        {
            return;
        }

        if (TableManager.Get<DesignCharacterGrade>()?.GetData(_data!._grade) is { } grade)
        {
            _on.Child("Grade")?.SetActive(true);
            ResManager.SetAtlas(_on.Path("Grade/Icon")?.Get<UISprite>(), grade._sprite);
        }

        var own = Inventory.FindCharacter(_data!._designId);
        // A card of grade 3 is dimmed when the owned hero has grade 2, but not when he has grade 3
        // or more.
        Mark("Screen", own is null || own._grade < _data!._grade);
        // The flag alone is not enough: an owned hero doesn't get this mark.
        Mark("NoHave", isNoHave && own is null);
    }

    public void Select(bool isSelect) => _on?.Child("Select")?.SetActive(isSelect);

    /// <summary>Nothing to do: portraits face the same way on every screen.</summary>
    public void SetImageFlip() { }
}
