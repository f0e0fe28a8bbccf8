/*
 * Wraps a request for sending: the serialized record travels as a string inside a small JSON
 * object, beside the session key. Write builds the UTF-8 bytes, and Read takes them apart again.
 * Read passes over members it doesn't know and throws JsonException when the shape is wrong.
 */
using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brimoth;

/// <summary>What a request body says: the request record as a text of its own, and the key of the session.</summary>
public readonly record struct Envelope(string InputParam, string RequestKey)
{
    private static readonly JsonWriterOptions _options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The key is left out while there is none.</summary>
    public static byte[] Write(ReadOnlySpan<byte> record, string requestKey)
    {
        // Only a starting size, as the buffer grows on demand: a record of 1000 bytes begins with
        // 1000 + 250 + 128 = 1378.
        var text = new ArrayBufferWriter<byte>(record.Length + (record.Length / 4) + 128);
        using var json = new Utf8JsonWriter(text, _options);
        json.WriteStartObject();
        json.WriteString("inputParam"u8, record);
        if (requestKey.Length > 0)
        {
            json.WriteString("requestKey"u8, requestKey);
        }

        json.WriteEndObject();
        // The writer holds back its last bytes until it is flushed; without this, WrittenSpan
        // would lack them.
        json.Flush();
        return text.WrittenSpan.ToArray();
    }

    /// <exception cref="JsonException">The text is not an envelope.</exception>
    public static Envelope Read(ReadOnlySpan<byte> text)
    {
        string? input = null;
        var key = "";
        var json = new Utf8JsonReader(text);
        if (!json.Read() || json.TokenType != JsonTokenType.StartObject)
        {
            throw new JsonException("An envelope is an object.");
        }

        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            // Both names must be compared before the next Read, which moves from the property name
            // to its value.
            var isInput = json.ValueTextEquals("inputParam"u8);
            var isKey = json.ValueTextEquals("requestKey"u8);
            json.Read();
            if ((isInput || isKey) && json.TokenType is not (JsonTokenType.String or JsonTokenType.Null))
            {
                throw new JsonException("The members of an envelope are texts.");
            }

            if (isInput)
            {
                input = json.GetString();
            }
            else if (isKey)
            {
                key = json.GetString() ?? "";
            }
            else
            {
                // Passes over a nested object or array as a whole, so that its inner names aren't
                // taken for members of the envelope.
                json.Skip();
            }
        }

        // A missing or null inputParam is refused, whereas a missing or null key becomes an empty
        // text.
        return new Envelope(input ?? throw new JsonException("The envelope holds no request."), key);
    }

    /// <summary>Never shows the key.</summary>
    public override string ToString() => $"Envelope of {Encoding.UTF8.GetByteCount(InputParam)} bytes";
}
