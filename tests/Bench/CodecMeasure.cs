/*
 * Times a round trip through MessageHelper against the same text compressed, encrypted, decrypted
 * and unpacked by the libraries directly. The difference is the cost of the framing.
 */
using System.Security.Cryptography;
using System.Text;
using ZstdSharp;

namespace Brimoth.Bench;

/// <summary>Framing and unframing an answer of 64 KB, against compression and cipher alone.</summary>
public sealed class CodecMeasure : IMeasure
{
    public string Name => "codec";

    public double Allowed => 1.3;

    public (double Ours, double Yardstick) Run()
    {
        var settings = CodecSettings.Make();
        var codec = new MessageHelper(settings);
        var text = Answer();

        using var aes = Aes.Create();
        // The yardstick uses the codec's own key, as UTF-8 bytes; AES accepts only 16, 24 or 32 of
        // them.
        aes.Key = Encoding.UTF8.GetBytes(settings.Key);
        using var compressor = new Compressor(3);
        using var decompressor = new Decompressor();

        return Timing.BestOfBoth(
            () => codec.GetMessage(codec.MakeMessage(text, compress: true)),
            () =>
            {
                var body = aes.EncryptEcb(compressor.Wrap(text), PaddingMode.PKCS7);
                decompressor.Unwrap(aes.DecryptEcb(body, PaddingMode.PKCS7));
            });
    }

    /// <summary>Owned items, as the login brings them.</summary>
    private static byte[] Answer()
    {
        // The fixed seed gives the same items on each run of the same runtime.
        var random = new Random(1);
        var answer = new GetItemsAck();
        byte[] text;
        do
        {
            for (var i = 0; i < 50; i++)
            {
                var id = random.Next(1, 100_000);
                answer._items.Add(new Item { _idx = id, _designId = id, _count = random.NextInt64(1_000_000), _isNew = random.Next(9) == 0 });
            }

            text = WireJson.Write(answer);
        }
        while (text.Length < 64 << 10);

        // Cuts to exactly 65,536 bytes, perhaps in the middle of an item, so the result is a
        // payload to frame and not an answer to parse.
        return text[..(64 << 10)];
    }
}
