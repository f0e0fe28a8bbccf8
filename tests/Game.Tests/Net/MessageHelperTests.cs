/*
 * Pins down the format of a message body: one leading byte that tells whether the text is
 * compressed, then the text, encrypted if the settings say so. The tests compare with fixed bytes,
 * send text through both directions, feed in damaged bodies and let several threads create the
 * shared settings at once.
 */
using System.Text;

namespace Brimoth.Game.Tests;

public sealed class MessageHelperTests
{
    /// <summary>
    /// The key has 32 ASCII characters, which makes the 32 bytes that AES-256 needs.
    /// </summary>
    private static readonly CodecSettings _settings = new() { Key = "0123456789abcdefghijklmnopqrstuv" };
    private readonly MessageHelper _codec = new(_settings);

    /// <summary>Made with openssl enc -aes-256-ecb: another program must read the same bytes.</summary>
    [Theory]
    [InlineData("{}", "009ada886798301cdcd6493a19e296fcb8")]
    [InlineData("{\"a\":\"0123456789abcdefghijklmnop\"}",
        "0098cfbc962837a929ac2fd55cedbfb0958269cf40d8b88e9edcd3eb844e583351b5a34e45878e6256ff35f65f16367385")]
    public void Bodies_are_those_of_the_protocol(string text, string body)
    {
        // Padding fills whole blocks of 16 bytes after the leading one: 2 bytes of text give 1 +
        // 16, and 34 give 1 + 48.
        Assert.Equal(body, Convert.ToHexString(_codec.MakeMessage(Encoding.UTF8.GetBytes(text), compress: false)), ignoreCase: true);
        Assert.Equal(text, Encoding.UTF8.GetString(_codec.GetMessage(Convert.FromHexString(body)).Text));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void What_was_framed_comes_back(bool encrypt, bool compress)
    {
        var codec = new MessageHelper(_settings with { Encrypt = encrypt });
        // Letters outside ASCII check the encoding, and the thousand repeats make sure that
        // compression gets well below a tenth.
        var text = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("{\"name\":\"Größe 크기\"}", 1000)));
        var body = codec.MakeMessage(text, compress);
        // The leading byte is never encrypted, so it reads the same under both settings.
        Assert.Equal(compress ? 1 : 0, body[0]);
        Assert.Equal(compress, body.Length < text.Length / 10);
        var (isCompressed, read) = codec.GetMessage(body);
        Assert.Equal(compress, isCompressed);
        Assert.Equal(text, read);
    }

    [Fact]
    public void Damaged_bodies_are_refused_and_harm_nothing()
    {
        var good = _codec.MakeMessage("{\"a\":1}"u8, compress: true);
        var stranger = new MessageHelper(_settings with { Key = new string('x', 32) });
        var plain = new MessageHelper(_settings with { Encrypt = false });
        // Only 13 bytes long, yet it announces 100,000,000. It goes to the codec without
        // encryption, so that the frame is read as written here.
        byte[] bomb =
        [
            1,
            0x28, 0xB5, 0x2F, 0xFD, // a frame
            0xA0, // that announces its size in four bytes
            .. BitConverter.GetBytes(100_000_000),
            0x01, 0x00, 0x00,
        ];

        // In turn: nothing at all, a leading byte without text, three bytes that fill no block, a
        // body short of its last byte, a body under another key, and plain text marked as
        // compressed.
        Assert.Throws<InvalidDataException>(() => _codec.GetMessage([]));
        Assert.Throws<InvalidDataException>(() => _codec.GetMessage([0]));
        Assert.Throws<InvalidDataException>(() => _codec.GetMessage([0, 1, 2, 3]));
        Assert.Throws<InvalidDataException>(() => _codec.GetMessage(good.AsSpan(0, good.Length - 1)));
        Assert.Throws<InvalidDataException>(() => stranger.GetMessage(good));
        Assert.Throws<InvalidDataException>(() => plain.GetMessage([1, .. "{\"a\":1}"u8]));
        // The number in the message shows that the announced size was the reason for the refusal.
        Assert.Contains("100000000", Assert.Throws<InvalidDataException>(() => plain.GetMessage(bomb)).Message);
        // The codec that has just refused four bodies must still read a good one.
        Assert.Equal("{\"a\":1}"u8, _codec.GetMessage(good).Text);
    }

    [Fact]
    public void Both_sides_find_one_setting_whoever_starts_first()
    {
        var folder = Directory.CreateTempSubdirectory("brimoth-codec").FullName;
        try
        {
            var settings = new CodecSettings[8];
            // Eight calls race to create the settings in an empty folder, and all must end up with
            // the same ones.
            Parallel.For(0, settings.Length, i => settings[i] = CodecSettings.Of(folder));
            Assert.Single(settings.Distinct());
            // Keeps the key out of any log that prints the settings.
            Assert.DoesNotContain(settings[0].Key, settings[0].ToString());
            // Nothing but the settings file may remain, so a temporary file left behind by a
            // losing thread would fail here.
            Assert.Equal([Path.Combine(folder, CodecSettings.FileName)], Directory.GetFiles(folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
