using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Security.Cryptography;

namespace Brimoth;

/// <summary>
/// The bundles on this machine, a file for each version. A download gets its final name only when it is complete and its
/// checksums match; an interrupted one is resumed. Thread-safe, and needs no running game.
/// </summary>
/// <param name="source">Where the program's own bundles lie, by their plain names; they are taken from there in place of a download.</param>
public sealed class BundleStore(string folder, string? source = null)
{
    private const int ChunkSize = 1 << 17;

    private static readonly ConcurrentDictionary<string, Task<Digest>> PendingDigests = [];

    /// <summary>Begins to compute the checksums of a file that will be asked for soon.</summary>
    internal static void ReadAhead(string file) => PendingDigests[file] = Task.Run(() => Digest.Of(file));

    public string FileOf(AssetBundleData bundle) => Path.Combine(folder, $"{bundle._hash}-{bundle._assetbundleName}");

    private string PartialFileOf(AssetBundleData bundle) => FileOf(bundle) + ".part";

    /// <summary>Reads the whole file: one that was cut short or altered is deleted and does not count.</summary>
    public bool Has(AssetBundleData bundle)
    {
        var file = FileOf(bundle);
        if (!File.Exists(file) && !CopyFromSource(bundle))
        {
            return false;
        }

        var digest = PendingDigests.TryRemove(file, out var known) ? known.GetAwaiter().GetResult() : Digest.Of(file);
        if (digest.Matches(bundle))
        {
            return true;
        }

        File.Delete(file);
        return false;
    }

    /// <summary>False unless the program ships a bundle of that name and size.</summary>
    private bool CopyFromSource(AssetBundleData bundle)
    {
        if (source is null
            || new FileInfo(Path.Combine(source, bundle._assetbundleName)) is not { Exists: true } own
            || own.Length != bundle._size)
        {
            return false;
        }

        Directory.CreateDirectory(folder);
        own.CopyTo(PartialFileOf(bundle), overwrite: true);
        File.Move(PartialFileOf(bundle), FileOf(bundle));
        return true;
    }

    /// <summary>Downloads the bundle, resuming an earlier attempt, and stores it once its checksums match.</summary>
    /// <param name="progress">Receives the number of bytes downloaded so far.</param>
    /// <exception cref="InvalidDataException">The download is not that bundle; the next attempt starts over.</exception>
    public async Task Download(string address, AssetBundleData bundle, Action<long>? progress = null, CancellationToken stop = default)
    {
        Directory.CreateDirectory(folder);
        var part = PartialFileOf(bundle);
        using (var file = new FileStream(part, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0))
        {
            var digest = new Digest();
            digest.Append(file);
            if (!digest.Matches(bundle))
            {
                using var body = await WebFiles.Get(address, digest.Length);
                if (body.Start != digest.Length)
                {
                    file.SetLength(0);
                    digest = new Digest();
                }

                await WriteBody(body, file, digest, progress, stop);
            }

            if (!digest.Matches(bundle))
            {
                file.SetLength(0);
                throw new InvalidDataException($"{address} is damaged: the checksum of the {digest.Length} bytes is wrong.");
            }
        }

        File.Move(part, FileOf(bundle), overwrite: true);
    }

    /// <summary>Deletes the files of all other versions, except those still in use.</summary>
    public void DeleteAllExcept(IEnumerable<AssetBundleData> bundles)
    {
        if (!Directory.Exists(folder))
        {
            return;
        }

        foreach (var file in Directory.GetFiles(folder).Except(bundles.SelectMany(bundle => new[] { FileOf(bundle), PartialFileOf(bundle) })))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning(e.Message);
            }
        }
    }

    /// <summary>Writes the response to the file. One chunk is hashed while the next is being received.</summary>
    private static async Task WriteBody(WebBody body, FileStream file, Digest digest, Action<long>? progress, CancellationToken stop)
    {
        var (buffer, spare) = (new byte[ChunkSize], new byte[ChunkSize]);
        var hashing = Task.CompletedTask;
        try
        {
            while (await body.Fill(buffer, stop) is > 0 and var count)
            {
                file.Write(buffer, 0, count);
                progress?.Invoke(file.Position);
                await hashing;
                var piece = buffer.AsMemory(0, count);
                hashing = Task.Run(() => digest.Append(piece.Span), CancellationToken.None);
                (buffer, spare) = (spare, buffer);
            }
        }
        finally
        {
            await hashing;
        }
    }

    private sealed class Digest
    {
        private readonly IncrementalHash _hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        private readonly Crc32 _crc = new();

        public long Length { get; private set; }

        public static Digest Of(string file)
        {
            using var stream = File.OpenRead(file);
            var digest = new Digest();
            digest.Append(stream);
            return digest;
        }

        public void Append(ReadOnlySpan<byte> bytes)
        {
            _hash.AppendData(bytes);
            _crc.Append(bytes);
            Length += bytes.Length;
        }

        public void Append(Stream stream)
        {
            var buffer = new byte[ChunkSize];
            while (stream.Read(buffer) is > 0 and var count)
            {
                Append(buffer.AsSpan(0, count));
            }
        }

        public bool Matches(AssetBundleData bundle) =>
            (bundle._size == 0 || bundle._size == Length)
            && (bundle._crc == 0 || bundle._crc == _crc.GetCurrentHashAsUInt32())
            && Convert.ToHexString(_hash.GetCurrentHash().AsSpan(0, 16)).Equals(bundle._hash, StringComparison.OrdinalIgnoreCase);
    }
}
