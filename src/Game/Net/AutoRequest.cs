namespace Brimoth;

/// <summary>Sends calls periodically while the game runs and the network is healthy.</summary>
public sealed class AutoRequest : KeptService<AutoRequest>
{
    /// <summary>Seconds between two checks of the schedules.</summary>
    private const float _updateInterval = 5;

    private readonly Dictionary<Type, AutoRequestData> _reqList = [];
    private float _time = _updateInterval;

    /// <summary>A class that is registered already keeps its schedule.</summary>
    public static void Add<T>(Config? config = null) where T : WWWData, new() =>
        Instance._reqList.TryAdd(typeof(T), new AutoRequestData(config ?? new Config(), static node => node.Add<T>()));

    /// <summary>Forgets all schedules, or only those that are used up.</summary>
    public static void CleanUp(bool isCheckCount)
    {
        foreach (var (type, data) in Instance._reqList)
        {
            if (!isCheckCount || data.IsUsedUp)
            {
                Instance._reqList.Remove(type);
            }
        }
    }

    protected override void OnUpdate()
    {
        if (WebConnector._isRetry != 0)
        {
            _time = 0;
            return;
        }

        if (_reqList.Count == 0 || (_time += Time.RealDelta) < _updateInterval)
        {
            return;
        }

        CleanUp(isCheckCount: true);
        foreach (var data in _reqList.Values)
        {
            data.Process(Node, _time);
        }

        _time = 0;
    }

    /// <summary>When a call is due.</summary>
    public sealed record Config
    {
        private readonly float _interval = 300;

        public long _maxReqCount { get; init; } = long.MaxValue;

        /// <summary>Also as soon as a new day has begun, in any scene.</summary>
        public bool _isDaily { get; init; } = true;

        public float _startDelaySeconds { get; init; }

        public float _intervalSeconds
        {
            get => _interval;
            init => _interval = Math.Max(value, _updateInterval);
        }

        /// <summary>Parts of the names of the scenes in which it is sent.</summary>
        public IReadOnlyList<string> _activeSceneList { get; init; } = [SceneNames.Main];
    }
}
