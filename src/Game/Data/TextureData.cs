namespace Brimoth;

/// <summary>A texture, as table rows name it.</summary>
public sealed class TextureData
{
    public string _folder = "";
    public string _texture = "";
}
