using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Brimoth;

/// <summary>
/// Records as JSON, the same on both sides: public fields under their exact names, enumerations as integers, pairs as
/// Item1 and Item2, dates as they stand, without a zone. A list that is left out stays the empty one of the record.
/// </summary>
public static class WireJson
{
    private const int WarmUpDepth = 4;

    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new PlainDate() },

        // Measured: generated serialisers for so many records make the first calls slower, not faster, and this library nine
        // times as large.
        TypeInfoResolver = new RecordResolver(),
    };

    /// <summary>Warms up the serialisers of the login's records in the background.</summary>
    public static void Prepare() => Parallel.ForEachAsync(
        (Type[])[typeof(ConnectAck), typeof(GetGameDataAck), typeof(ConnectReq), typeof(GetGameDataReq)],
        static (record, _) =>
        {
            Read(Write(Sample(record, 0)), record);
            return default;
        });

    /// <summary>A record with one entry in each list, so that the warm-up reaches every nested type.</summary>
    private static object Sample(Type type, int depth)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var kind = field.FieldType;
            if (depth < WarmUpDepth && field.GetValue(record) is IList { IsFixedSize: false } list && IsRecord(kind.GetGenericArguments()[0]))
            {
                list.Add(Sample(kind.GetGenericArguments()[0], depth + 1));
            }
            else if (depth < WarmUpDepth && !field.IsInitOnly && IsRecord(kind))
            {
                field.SetValue(record, Sample(kind, depth + 1));
            }
        }

        return record;
    }

    private static bool IsRecord(Type kind) =>
        kind is { IsClass: true, IsGenericType: false, IsAbstract: false } && kind.Assembly == typeof(WireJson).Assembly
        && kind.GetConstructor(Type.EmptyTypes) is not null;

    /// <summary>Serialises by the record's runtime type.</summary>
    public static byte[] Write(object record) =>
        JsonSerializer.SerializeToUtf8Bytes(record, Options.GetTypeInfo(record.GetType()));

    public static string WriteText(object record) => JsonSerializer.Serialize(record, Options.GetTypeInfo(record.GetType()));

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T Read<T>(ReadOnlySpan<byte> text) where T : class => (T)Read(text, typeof(T));

    public static T Read<T>(string text) where T : class =>
        JsonSerializer.Deserialize(text, (JsonTypeInfo<T>)Options.GetTypeInfo(typeof(T))) ?? throw Missing(typeof(T));

    public static object Read(ReadOnlySpan<byte> text, Type type) =>
        JsonSerializer.Deserialize(text, Options.GetTypeInfo(type)) ?? throw Missing(type);

    private static JsonException Missing(Type type) => new($"There is no {type.Name} in \"null\".");

    /// <summary>
    /// Reads and writes the fields of records by plain reflection, and enumerations as their numbers. The library's own way is a little
    /// faster later on, but compiles two methods for each field and dozens for each enumeration, which was half of what a start compiled.
    /// </summary>
    private sealed class RecordResolver : DefaultJsonTypeInfoResolver
    {
        public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
        {
            var info = IsRecord(type) && !Array.Exists(type.GetProperties(), IsWritten) ? ListFields(type, options) : base.GetTypeInfo(type, options);
            if (type.IsAssignableTo(typeof(ReqParam)))
            {
                // Every request carries the client's copy of the player. The server must not trust it, so it is skipped.
                info.Properties.Single(property => property.Name == nameof(ReqParam._User)).Set = null;
            }

            return info;
        }

        private static JsonTypeInfo ListFields(Type type, JsonSerializerOptions options)
        {
            var info = JsonTypeInfo.CreateJsonTypeInfo(type, options);
            info.CreateObject = () => Activator.CreateInstance(type)!;
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => !field.IsDefined(typeof(JsonIgnoreAttribute))))
            {
                var kind = field.FieldType.IsEnum ? field.FieldType.GetEnumUnderlyingType() : field.FieldType;
                var property = info.CreateJsonPropertyInfo(kind, field.Name);
                (property.Get, property.Set) = (field.GetValue, field.SetValue);
                info.Properties.Add(property);
            }

            return info;
        }

        private static bool IsWritten(PropertyInfo property) =>
            property.SetMethod is { IsPublic: true } && !property.IsDefined(typeof(JsonIgnoreAttribute));
    }

    /// <summary>The wall clock of the game. A zone in the text is dropped, never applied.</summary>
    private sealed class PlainDate : JsonConverter<DateTime>
    {
        private const string Format = "yyyy-MM-dd'T'HH:mm:ss.FFFFFFF";

        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var isText = reader.TokenType == JsonTokenType.String;
            if (isText && reader.TryGetDateTime(out var plain) && plain.Kind == DateTimeKind.Unspecified)
            {
                return plain;
            }

            var text = isText ? reader.GetString() : null;
            return DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
                ? date.DateTime
                : throw new JsonException("The value is not a date.");
        }

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options)
        {
            Span<char> text = stackalloc char[32];
            value.TryFormat(text, out var length, Format, CultureInfo.InvariantCulture);
            writer.WriteStringValue(text[..length]);
        }
    }
}
