using System.Text.Json.Serialization;

namespace Brimoth.Pack;

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(FigureSource))]
[JsonSerializable(typeof(Dictionary<string, MotionSource>))]
[JsonSerializable(typeof(Dictionary<string, string[]>))]
internal sealed partial class FigureJson : JsonSerializerContext;
