namespace Brimoth;

/// <summary>A picture in an atlas, as table rows name it.</summary>
public sealed class SpriteData
{
    public string _folder = "";
    public string _atlas = "";
    public string _image = "";

    public bool IsActive => _image.Length > 0;
}

public sealed class PrefabData
{
    public string _folder = "";
    public string _prefab = "";

    public bool IsActive => _prefab.Length > 0;
}

public sealed class TextureData
{
    public string _folder = "";
    public string _texture = "";
}

/// <summary>A rig with its scales on the field and on screens.</summary>
public sealed class ResourceData
{
    public string _folder = "";
    public string _data = "";
    public float _scale = 1;
    public float _uiScale = 1;
}
