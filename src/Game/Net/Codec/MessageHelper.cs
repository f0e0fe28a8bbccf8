using System.Security.Cryptography;
using System.Text;
using ZstdSharp;

namespace Brimoth;

/// <summary>
/// Bodies of requests and answers: one flag byte, then the payload. The payload is the UTF-8 text, as a Zstandard frame
/// when the flag is set, encrypted when both sides have the cipher on. Any thread may use it.
/// </summary>
public sealed class MessageHelper(CodecSettings settings)
{
    public const int HeaderSize = 1;

    /// <summary>A frame that announces more is refused before anything is allocated for it.</summary>
    public const int MaxSize = 64 << 20;

    private const int CompressionLevel = 3;

    [ThreadStatic]
    private static Compressor? _compressor;

    [ThreadStatic]
    private static Decompressor? _decompressor;

    private readonly ThreadLocal<Aes> _aes = new(() =>
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(settings.Key);
        return aes;
    });

    public byte[] MakeMessage(ReadOnlySpan<byte> text, bool compress)
    {
        var payload = compress ? Compress(text) : text;
        var body = settings.Encrypt ? Encrypt(payload) : [0, .. payload];
        body[0] = compress ? (byte)1 : (byte)0;
        return body;
    }

    /// <exception cref="InvalidDataException">The body can't be read: another key, damage, or too large.</exception>
    public Message GetMessage(ReadOnlySpan<byte> body)
    {
        if (body.IsEmpty)
        {
            throw new InvalidDataException("The body is empty.");
        }

        var isCompressed = body[0] != 0;
        var payload = settings.Encrypt ? Decrypt(body[HeaderSize..]) : body[HeaderSize..].ToArray();
        return new Message(isCompressed, isCompressed ? Decompress(payload) : payload);
    }

    /// <summary>Leaves room for the header in front, which spares the body a copy.</summary>
    private byte[] Encrypt(ReadOnlySpan<byte> payload)
    {
        var aes = _aes.Value!;
        var body = new byte[HeaderSize + aes.GetCiphertextLengthEcb(payload.Length, PaddingMode.PKCS7)];
        aes.EncryptEcb(payload, body.AsSpan(HeaderSize), PaddingMode.PKCS7);
        return body;
    }

    private byte[] Decrypt(ReadOnlySpan<byte> payload)
    {
        try
        {
            return _aes.Value!.DecryptEcb(payload, PaddingMode.PKCS7);
        }
        catch (CryptographicException e)
        {
            throw new InvalidDataException("The body was not encrypted with this key, or is damaged.", e);
        }
    }

    private static ReadOnlySpan<byte> Compress(ReadOnlySpan<byte> text) => (_compressor ??= new Compressor(CompressionLevel)).Wrap(text);

    private static byte[] Decompress(ReadOnlySpan<byte> frame)
    {
        try
        {
            var size = Decompressor.GetDecompressedSize(frame);
            if (size is 0 or > MaxSize)
            {
                throw new InvalidDataException(size == 0
                    ? "Failed to decompress a data. The frame is valid but empty."
                    : $"Failed to decompress a data. The frame announces {size} bytes, more than the {MaxSize} allowed.");
            }

            var text = new byte[size];
            _decompressor ??= new Decompressor();
            var written = _decompressor.Unwrap(frame, text);
            return written == text.Length ? text : text[..written];
        }
        catch (ZstdException e)
        {
            throw new InvalidDataException($"Failed to decompress a data. errorCode={e.Code}, errorDescription={e.Message}", e);
        }
    }

    /// <summary>A body as read: whether it came compressed, and its JSON text.</summary>
    public readonly record struct Message(bool EnableCompression, byte[] Text);
}
