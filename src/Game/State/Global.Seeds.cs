namespace Brimoth;

/// <summary>Positions in the random number table, which the server follows.</summary>
public sealed partial class Global
{
    private readonly Dictionary<RandomSeed.eType, int> _seedDraws = [];

    /// <summary>Position of the next kill reward.</summary>
    public int _randomSeed = 1;

    /// <summary>The next positions for other purposes; null until the login has brought them.</summary>
    public Dictionary<RandomSeed.eType, RandomSeed>? _randomSeeds;

    public int GetRandomSeed()
    {
        var seed = _randomSeed;
        _randomSeed = SeededDraws.Next(seed);
        return seed;
    }

    public int GetRandomSeeds(RandomSeed.eType type)
    {
        _randomSeeds ??= [];
        if (!_randomSeeds.TryGetValue(type, out var next))
        {
            _randomSeeds[type] = next = new() { type = (int)type, _seed = 1 };
        }

        var seed = next._seed;
        next._seed = SeededDraws.Next(seed);
        _seedDraws[type] = GetSeedDraws(type) + 1;
        return seed;
    }

    /// <summary>How often that seed was drawn: a request remembers it, since its answer knows of no later draw.</summary>
    public int GetSeedDraws(RandomSeed.eType type) => _seedDraws.GetValueOrDefault(type);

    /// <summary>The position after a request's draws, unless there were more since then.</summary>
    /// <param name="draws">When the request was sent.</param>
    public void SetRandomSeeds(RandomSeed seed, int draws)
    {
        if (draws == GetSeedDraws(seed._type))
        {
            (_randomSeeds ??= [])[seed._type] = seed;
        }
    }
}
