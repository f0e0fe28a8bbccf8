namespace Brimoth;

/// <summary>A picture in an atlas, as table rows name it.</summary>
public sealed class SpriteData
{
    public string _folder = "";
    public string _atlas = "";
    public string _image = "";

    public bool IsActive => _image.Length > 0;
}
