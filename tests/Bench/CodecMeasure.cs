using System.Security.Cryptography;
using System.Text;
using ZstdSharp;

namespace Brimoth.Bench;

/// <summary>Framing and unframing an answer of 64 KB, against compression and cipher alone.</summary>
internal sealed class CodecMeasure : IMeasure
{
    private const int Rounds = 200;

    public string Name => "codec";

    public double Allowed => 1.3;

    public (double Ours, double Yardstick) Run()
    {
        var settings = CodecSettings.Make();
        var codec = new MessageHelper(settings);
        var text = Answer();

        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(settings.Key);
        using var compressor = new Compressor(3);
        using var decompressor = new Decompressor();

        // Turn by turn, so that a busy machine slows both.
        var (ours, yardstick) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            ours = Math.Min(ours, Stopclock.Best(1, () => codec.GetMessage(codec.MakeMessage(text, compress: true))));
            yardstick = Math.Min(yardstick, Stopclock.Best(1, () =>
            {
                var body = aes.EncryptEcb(compressor.Wrap(text), PaddingMode.PKCS7);
                decompressor.Unwrap(aes.DecryptEcb(body, PaddingMode.PKCS7));
            }));
        }

        return (ours, yardstick);
    }

    /// <summary>Owned items, as the login brings them.</summary>
    private static byte[] Answer()
    {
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

        return text[..(64 << 10)];
    }
}
