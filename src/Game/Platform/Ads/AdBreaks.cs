namespace Brimoth;

/// <summary>The offline stand-in for an ad service: it shows a short break that the game draws itself.</summary>
public sealed class AdBreaks : IAdService
{
    public Task<string> Start(string appId) => Task.FromResult("not required");

    public IAd Load(string unitId) => new Break();

    private sealed class Break : IAd
    {
        public bool IsLoaded => true;

        public Task<AdOutcome> Show() => AdBreak.Open();
    }
}
