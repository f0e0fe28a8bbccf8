using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Brimoth.GameServer;

/// <summary>
/// Records as they lie in the file: the wire records in their wire form, without what every answer carries anyway, and
/// the server's own.
/// </summary>
public static class StoredJson
{
    private static readonly HashSet<string> Common =
        [.. typeof(AckParam).GetFields().Concat(typeof(WWWParam).GetFields()).Select(field => field.Name)];

    private static readonly JsonSerializerOptions Options = new(WireJson.Options)
    {
        TypeInfoResolver = JsonTypeInfoResolver.Combine(WireJson.Options.TypeInfoResolver, new DefaultJsonTypeInfoResolver())
            .WithAddedModifier(WithoutCommon),
    };

    public static byte[] Write(object record) => JsonSerializer.SerializeToUtf8Bytes(record, Options.GetTypeInfo(record.GetType()));

    public static T Read<T>(ReadOnlySpan<byte> text) =>
        JsonSerializer.Deserialize(text, (JsonTypeInfo<T>)Options.GetTypeInfo(typeof(T)))!;

    private static void WithoutCommon(JsonTypeInfo type)
    {
        if (type.Type.IsSubclassOf(typeof(AckParam)))
        {
            for (var i = type.Properties.Count - 1; i >= 0; i--)
            {
                if (Common.Contains(type.Properties[i].Name))
                {
                    type.Properties.RemoveAt(i);
                }
            }
        }
    }
}
