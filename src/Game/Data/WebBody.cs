namespace Brimoth;

/// <summary>A response body that is still being received.</summary>
internal sealed class WebBody(HttpResponseMessage response, Stream stream, long start, TimeSpan timeout) : IDisposable
{
    /// <summary>The place in the file of the first byte.</summary>
    public long Start { get; } = start;

    public void Dispose() => response.Dispose();

    /// <summary>Waits until the buffer is full or the body has ended; 0 after the end.</summary>
    public async Task<int> Fill(Memory<byte> buffer, CancellationToken stop = default)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        try
        {
            var filled = 0;
            while (filled < buffer.Length)
            {
                silence.CancelAfter(timeout);
                if (await stream.ReadAsync(buffer[filled..], silence.Token) is not (> 0 and var count))
                {
                    break;
                }

                filled += count;
            }

            return filled;
        }
        catch (OperationCanceledException e) when (!stop.IsCancellationRequested)
        {
            throw new IOException("The server stopped sending.", e);
        }
    }
}
