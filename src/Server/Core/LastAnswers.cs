/*
 * Keeps the latest answers in a ring of Count places, where a new one overwrites the oldest.
 */
namespace Brimoth.GameServer;

/// <summary>The last answers of a session by the number of their request, so that a resent request runs nothing twice.</summary>
public sealed class LastAnswers
{
    public const int Count = 8;

    private readonly (long Number, byte[]? Body)[] _answers = new (long, byte[]?)[Count];
    private int _next;

    public LastAnswers(List<(int Place, long Number, byte[] Body)> stored)
    {
        foreach (var (place, number, body) in stored)
        {
            _answers[place] = (number, body);
        }

        // Writing resumes behind the highest number: after place 7 this gives 8, which the modulo
        // turns into 0.
        _next = stored.Count == 0 ? 0 : stored.MaxBy(answer => answer.Number).Place + 1;
    }

    /// <summary>
    /// Read it before Add, which moves it on.
    /// </summary>
    public int NextPlace => _next % Count;

    public byte[]? Find(long number)
    {
        foreach (var (known, body) in _answers)
        {
            // Unused places hold number 0 without a body, so the number alone is not enough.
            if (known == number && body is not null)
            {
                return body;
            }
        }

        return null;
    }

    public void Add(long number, byte[] body) => _answers[_next++ % Count] = (number, body);

    public void Clear()
    {
        Array.Clear(_answers);
        _next = 0;
    }
}
