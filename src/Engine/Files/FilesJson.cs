using System.Text.Json.Serialization;

namespace Brimoth.Engine;

/// <summary>The generated JSON readers of the content's file formats.</summary>
[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals)]
[JsonSerializable(typeof(AtlasFile))]
[JsonSerializable(typeof(RigFile))]
[JsonSerializable(typeof(ClipFile))]
[JsonSerializable(typeof(EffectFile))]
[JsonSerializable(typeof(BundleList))]
public sealed partial class FilesJson : JsonSerializerContext;
