namespace Brimoth;

public sealed class TextureData
{
    public string _folder = "";
    public string _texture = "";
}
