using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>
/// Serialisers made at compile time, so that the game starts quickly. Every request and answer stands here; the records
/// that they carry are found from them.
/// </summary>
[JsonSourceGenerationOptions(IncludeFields = true, IgnoreReadOnlyProperties = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(ReqParam)), JsonSerializable(typeof(AckParam))]
internal sealed partial class WireContext : JsonSerializerContext;
