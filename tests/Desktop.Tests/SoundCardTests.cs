/*
 * Plays a looping sound through the real sound library, whose output is led into a named pipe.
 * Listen reads the pipe on another task, then deletes it and goes away, like a server that ends.
 * The test keeps calling Update until sound turns up in an ordinary file at the same path, which
 * shows that the card has opened its output again.
 */
using System.Runtime.InteropServices;

namespace Brimoth.Desktop.Tests;

public sealed partial class SoundCardTests
{
    /// <summary>
    /// Bytes skipped at the start of the output, so that the non-zero bytes of a WAV header are not
    /// taken for sound.
    /// </summary>
    private const int WaveHeader = 100;

    /// <summary>The sound library can write into a file. A pipe whose reader goes away is to it like a sound server that ends.</summary>
    [Fact]
    public void Music_goes_on_when_the_sound_server_has_started_anew()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        var folder = Directory.CreateTempSubdirectory("brimoth-sound").FullName;
        var output = Path.Combine(folder, "output.wav");
        var settings = Path.Combine(folder, "settings");
        File.WriteAllText(settings, $"drivers = wave\n[wave]\nfile = {output}\n");
        // Goes through libc because on Unix a variable set by .NET is not seen by native code. It
        // must be set before the sound library loads its settings.
        SetVariable("ALSOFT_CONF", settings, overwrite: 1);
        // 0x180 is 600 in octal: the owner may read and write.
        MakePipe(output, mode: 0x180);
        // Opening a pipe for reading blocks until somebody opens it for writing, so the reader
        // needs a task of its own.
        var server = Task.Run(() => Listen(output));
        using var app = new App(new AppOptions { DataFolder = folder });
        using (var card = new SoundCard(app))
        {
            card.Play(new Engine.Sound("hum", static () => new MemoryStream(Hum()), static () => 1), volume: 1, loop: true);
            // The task ends after the reader has deleted the pipe, so whatever exists at that path
            // afterwards was newly made.
            RealTime.Until(() => server.IsCompleted, card.Update);
            // The file has to hold a non-zero byte after the header, as silence alone would not
            // show that the music goes on.
            RealTime.Until(() => File.Exists(output) && File.ReadAllBytes(output).Skip(WaveHeader).Any(static part => part != 0), card.Update);
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Waits for the first sound, listens for two seconds more, and ends.</summary>
    private static bool Listen(string file)
    {
        using var sound = File.OpenRead(file);
        var part = new byte[4096];
        sound.ReadExactly(part, 0, WaveHeader);
        while (sound.Read(part) is > 0 and var count)
        {
            if (part.AsSpan(0, count).ContainsAnyExcept((byte)0))
            {
                for (var end = DateTime.UtcNow.AddSeconds(2); DateTime.UtcNow < end;)
                {
                    // Keeps emptying the pipe, since a full one would block the writer.
                    sound.ReadExactly(part);
                }

                // Deleted while still open, so the name is free before the writer notices that its
                // reader has gone.
                File.Delete(file);
                return true;
            }
        }

        return false;
    }

    /// <summary>A second of a WAV file: 16 bits, one channel.</summary>
    private static byte[] Hum()
    {
        const int Rate = 22050;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // The size of all that follows this field: 36 bytes of header and 44100 of samples.
        writer.Write(36 + (Rate * 2));
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(Rate * 2);
        for (var i = 0; i < Rate; i++)
        {
            // A square wave that changes between 0 and 8000 every 50 samples, about 220 times a
            // second at this rate.
            writer.Write((short)(i / 50 % 2 * 8000));
        }

        return file.ToArray();
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "mkfifo", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int MakePipe(string path, uint mode);
}
