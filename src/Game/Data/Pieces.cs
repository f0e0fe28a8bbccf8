/*
 * Walks through a comma-separated text without copying it: Next cuts a piece off the rest and
 * leaves it in Current.
 */
namespace Brimoth;

/// <summary>The pieces of a cell between its commas, empty ones left out.</summary>
internal ref struct Pieces(ReadOnlySpan<char> text)
{
    private ReadOnlySpan<char> _rest = text;

    public ReadOnlySpan<char> Text { get; } = text;

    public ReadOnlySpan<char> Current { get; private set; }

    public readonly int Count
    {
        get
        {
            // A fresh walk over the whole text, so the caller's own position stays.
            var all = new Pieces(Text);
            var count = 0;
            while (all.Next())
            {
                count++;
            }

            return count;
        }
    }

    public bool Next()
    {
        // From "a,,b," come "a" and "b", then false.
        while (!_rest.IsEmpty)
        {
            var comma = _rest.IndexOf(',');
            Current = comma < 0 ? _rest : _rest[..comma];
            _rest = comma < 0 ? default : _rest[(comma + 1)..];
            if (!Current.IsEmpty)
            {
                return true;
            }
        }

        return false;
    }
}
