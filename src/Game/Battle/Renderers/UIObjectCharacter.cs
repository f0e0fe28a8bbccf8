/*
 * Wraps one CharacterResBase so that a screen can show a figure from its design rows. The Add
 * overloads lead into one another: a hero gives a look id, the id gives the rows, and the last one
 * finds or creates the component and calls Init. The other methods pass their call on to the
 * figure and do nothing while there is none, so a call made before Init is lost.
 */
namespace Brimoth;

/// <summary>A living hero or monster on a screen, drawn over one of its widgets. Presses go through it unless it has a handler.</summary>
public sealed class UIObjectCharacter : Component
{
    private const int DefaultRenderQ = CharacterResBase.DefaultRenderQueueValue;

    /// <summary>
    /// The row shown now, null until Init. Add compares it with the requested row to tell whether
    /// the figure must be rebuilt.
    /// </summary>
    private DesignCharacter.Data? _designCharacter;
    private CharacterResBase? _characterResBase;

    /// <summary>A hero that wears a skin is shown in it.</summary>
    public static UIObjectCharacter? Add(
        Node parent, Character hero, bool isUIScale, UIWidget? renderTarget, int renderQueueValue = DefaultRenderQ,
        string initAni = UnitAnimation.Idle) =>
        Add(parent, UserSide.LookId(hero._designId, hero._legendId), isUIScale, renderTarget, renderQueueValue, initAni);

    /// <summary>
    /// Returns null, and adds nothing to the parent, when the table, the character's row or its
    /// actor row is missing.
    /// </summary>
    public static UIObjectCharacter? Add(
        Node parent, int characterDesignId, bool isUIScale, UIWidget? renderTarget, int renderQueueValue = DefaultRenderQ,
        string initAni = UnitAnimation.Idle) =>
        TableManager.Get<DesignCharacter>()?.GetData(characterDesignId) is { } row && row.GetDesignActor() is { } actor
            ? Add(parent, row, actor, isUIScale, renderTarget, renderQueueValue, initAni)
            : null;

    /// <summary>A new figure faces right. One that already shows this character only changes its animation.</summary>
    public static UIObjectCharacter Add(
        Node parent, DesignCharacter.Data designCharacter, DesignActor.Data designActor, bool isUIScale, UIWidget? renderTarget,
        int renderQueueValue = DefaultRenderQ, string initAni = UnitAnimation.Idle)
    {
        // A parent holds one character at a time: adding another under it turns the component
        // found there into the new character. To show two side by side, give each its own parent.
        var shown = parent.GetBelow<UIObjectCharacter>()
            ?? parent.AddTemplate(CharacterResBase.Folder, "Prefab_UICharacterObject").GetOrAdd<UIObjectCharacter>();
        // Scale, render target, render queue and facing stay as they were on this path; call Init
        // to apply other values to the same character.
        if (shown._designCharacter == designCharacter)
        {
            shown.ChangeAnimation(initAni);
            return shown;
        }

        shown.Init(designCharacter, designActor, isUIScale, renderTarget, renderQueueValue, initAni);
        // Has to follow Init, since a new component has no figure to turn before it.
        shown.SetFlipX(true);
        return shown;
    }

    public void Init(
        DesignCharacter.Data designCharacter, DesignActor.Data designActor, bool isUIScale, UIWidget? renderTarget, int renderQueueValue,
        string initAni)
    {
        _designCharacter = designCharacter;
        // The actor's resource row holds two scales, one for screens and one for general use, and
        // the caller picks between them.
        var scale = isUIScale ? designActor._resourceData._uiScale : designActor._resourceData._scale;
        var old = _characterResBase;
        _characterResBase = CharacterResBase.Add(Node, isUser: true, designCharacter, designActor, scale, renderTarget, renderQueueValue);
        // Add can hand back the figure that was already held. That one is initialised again with
        // the new rows and scale; a figure that differs from the old one is used as Add returned
        // it.
        if (_characterResBase == old)
        {
            old.Init(Node, isUser: true, designCharacter, designActor, scale, renderTarget, renderQueueValue);
        }

        // In a battle, this is the area that others aim at.
        GetCollider()?.Enabled = false;
        ChangeAnimation(initAni);
    }

    public void ChangeAnimation(string animation) => _characterResBase?.ChangeAnimation(animation);

    public void SetFlipX(bool flip) => _characterResBase?.SetFlipX(flip);

    public void ShowShadow(bool isShow) => _characterResBase?.ShowShadow(isShow);

    public void SetColor(Color color) => _characterResBase?.ChangeColor(color.R, color.G, color.B, color.A);

    public void Collapse() => _characterResBase?.Collapse();

    public void SetDeath() => _characterResBase?.Death();

    public void SetWeapon(int itemId, int legendId) => _characterResBase?.ChangeWeapon(itemId, legendId);

    /// <summary>The player's equipped weapon and weapon legend. Some outfits keep a weapon of their own.</summary>
    public void SetEquippedWeapon()
    {
        var legends = LegendManager.Instance;
        // Only a worn legend of this category with _isWeaponImg false hides the weapon; with none
        // worn, the pattern fails and the equipped item is shown. Hiding passes item id 0, but the
        // weapon legend is passed in both cases.
        var hidesWeapon = legends.GetDesignLegendEquip(DesignLegend.Data.Category.Normal) is { _isWeaponImg: false };
        var itemId = hidesWeapon ? 0 : EquipmentManager.Instance.GetEquipmentEquipItemId(DesignEquipment.Data.Slot.Weapon);
        SetWeapon(itemId, legends.GetLegendEquip(DesignLegend.Data.Category.Weapon));
    }

    public void SetAttackSpeed(float attackSpeed) => _characterResBase?.SetAttackSpeed(attackSpeed);

    public void SetRenderQueueValue(int value) => _characterResBase?.SetRenderQueueValue(value);

    /// <summary>
    /// Gives 0 while there is no figure, which can't be told from a real value of 0.
    /// </summary>
    public int GetRenderQueueValue() => _characterResBase?.GetRenderQueueValue() ?? 0;

    public Collider? GetCollider() => _characterResBase?.GetCollider();

    public void SetPressEvent(Action<UIButton> handler) => _characterResBase?.SetPressEvent(handler);
}
