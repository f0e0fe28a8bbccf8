namespace Brimoth;

/// <summary>Marks the slot of its node's figure that shows the weapon.</summary>
public sealed class WeaponSprite : Component
{
    /// <summary>A figure that draws a string keeps its bow: its motions fit no other weapon.</summary>
    private const string BowStringSlot = "string";

    public string _slot = "weapon";

    /// <summary>Of the weapons' pictures, in the figure's own units.</summary>
    public float _scale = 0.78f;

    /// <summary>What the figure carries until it is given something else; null for its own weapon.</summary>
    public Texture? _firstWeapon;

    /// <summary>A row that names no picture shows the figure's own weapon; a picture that is missing changes nothing.</summary>
    public void ChangeWeapon(TextureData data)
    {
        if (data._texture.Length == 0)
        {
            SetOrgWeapon();
        }
        else if (Node.Get<Rig>() is { } rig && !rig.HasPart(BowStringSlot)
            && ResManager.GetTexture2D(data._folder, data._texture) is { } picture)
        {
            rig.SetPart(_slot, new RigPicture(picture, _scale));
        }
    }

    public void SetOrgWeapon() => Node.Get<Rig>()?.SetPart(_slot, null);

    protected override void OnCreate()
    {
        if (_firstWeapon is not null)
        {
            Node.Require<Rig>().SetPart(_slot, new RigPicture(_firstWeapon, _scale));
        }
    }
}
