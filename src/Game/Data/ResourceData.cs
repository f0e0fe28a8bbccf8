namespace Brimoth;

/// <summary>A rig with its scales on the field and on screens.</summary>
public sealed class ResourceData
{
    public string _folder = "";
    public string _data = "";
    public float _scale = 1;
    public float _uiScale = 1;
}
