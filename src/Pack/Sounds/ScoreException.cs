namespace Brimoth.Pack;

/// <summary>A mistake in a score, and its line.</summary>
internal sealed class ScoreException(int line, string message) : Exception($"{message}.")
{
    public int Line { get; } = line;
}
