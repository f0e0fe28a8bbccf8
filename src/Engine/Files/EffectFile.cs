using System.Text.Json.Serialization;

namespace Brimoth.Engine;

/// <summary>Particles, NAME.fx as JSON: emitters that start together, drawn in this order.</summary>
public sealed class EffectFile
{
    [JsonIgnore]
    public string Name { get; set; } = "";

    /// <summary>Folder/name of the atlas with the pictures of all emitters.</summary>
    public string Atlas { get; set; } = "";

    public EmitterFile[] Emitters { get; set; } = [];
}
