/*
 * Fills in an atlas, a texture or a skeleton file on a node at its creation. The base class runs
 * the subclass's Apply once and schedules the removal 0.1 seconds later, so the folder and name
 * fields must be set before that. Each subclass acts only while its target's asset is null, which
 * keeps one that is already assigned.
 */
namespace Brimoth;

/// <summary>Assigns an asset that the template can't name before its bundle is loaded, then removes itself.</summary>
public abstract class AssetApply : Component
{
    /// <summary>Folder and name.</summary>
    public string _assetBundle = "";

    protected sealed override void OnCreate()
    {
        Apply();
        Invoke(Destroy, 0.1f);
    }

    protected abstract void Apply();
}

public sealed class AtlasApply : AssetApply
{
    public string _atlas = "";

    protected override void Apply()
    {
        if (Node.Get<UISprite>() is { Atlas: null } sprite)
        {
            ResManager.SetAtlas(sprite, _assetBundle, _atlas);
            // A failed load shows only as an atlas that is still null, so it is checked after the
            // call.
            if (sprite.Atlas is null)
            {
                Log.Normal("AtlasApply atlas is null");
            }
        }
    }
}

public sealed class TextureApply : AssetApply
{
    public string _atlas = "";

    protected override void Apply()
    {
        if (Node.Get<UITexture>() is { Texture: null } widget)
        {
            widget.Texture = ResManager.GetTexture2D(_assetBundle, _atlas);
            if (widget.Texture is null)
            {
                Log.Normal("TextureApply texture is null");
            }
        }
    }
}

public sealed class SpineApply : AssetApply
{
    public string _spineData = "";

    protected override void Apply()
    {
        if (Node.GetBelow<Rig>() is { File: null } rig)
        {
            // A file that isn't found leaves no log line here, unlike an atlas or a texture.
            rig.File = ResManager.GetSkeletonDataAsset(_assetBundle, _spineData);
        }
    }
}
