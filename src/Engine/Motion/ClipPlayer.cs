namespace Brimoth.Engine;

/// <summary>Plays motions of the nodes below its own, one at a time. After its end a clip leaves the last values.</summary>
public sealed class ClipPlayer : Component, IMoving
{
    private readonly List<KeyValuePair<string, ClipFile>> _clips = [];

    [NotCopied]
    private readonly Dictionary<string, ClipState> _states = [];

    [NotCopied]
    private ClipState? _playing;

    /// <summary>The clip that plays when nobody names one; empty for none.</summary>
    public string Default { get; set; } = "";

    /// <summary>Starts the default clip whenever the node becomes active, so that an effect is replayed by hiding and showing it.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>In the order in which they were added.</summary>
    public IEnumerable<string> Names => _clips.Select(c => c.Key);

    /// <summary>The clip that plays now.</summary>
    public ClipState? Playing => _playing;

    /// <summary>Null when there is no clip of that name.</summary>
    public ClipState? this[string name]
    {
        get
        {
            if (!_states.TryGetValue(name, out var state) && Find(name) is { } clip)
            {
                _states[name] = state = new ClipState(name, clip);
            }

            return state;
        }
    }

    /// <summary>Adds a clip under a name of the caller's choice, in place of an older one of that name.</summary>
    public void Add(string name, ClipFile clip)
    {
        if (_states.Remove(name, out var old) && old == _playing)
        {
            Stop();
        }

        var entry = KeyValuePair.Create(name, clip);
        var index = _clips.FindIndex(c => c.Key == name);
        if (index < 0)
        {
            _clips.Add(entry);
        }
        else
        {
            _clips[index] = entry;
        }
    }

    public bool Has(string name) => Find(name) is not null;

    /// <summary>Starts a clip from its beginning and stops the others; null when there is none of that name.</summary>
    public ClipState? Play(string name)
    {
        if (this[name] is not { } state)
        {
            return null;
        }

        Stop();
        state.Elapsed = 0;
        state.NextCall = 0;
        state.IsPlaying = true;
        state.Targets ??= Bind(state);
        _playing = state;
        Show(state, 0);
        App.Motion.Add(this);
        return state;
    }

    /// <summary>The nodes stay as they are; no end handler runs.</summary>
    public void Stop()
    {
        if (_playing is { } state)
        {
            state.IsPlaying = false;
            _playing = null;
        }
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable && Default.Length > 0)
        {
            Play(Default);
        }
    }

    bool IMoving.Move()
    {
        if (_playing is not { } state)
        {
            return false;
        }

        state.Elapsed += Time.Delta * state.Speed;
        var pass = state.Progress;
        var ends = state.Wrap == Wrap.Once && pass >= 1;
        if (ends)
        {
            state.Elapsed = state.Seconds;
        }

        Show(state, state.Wrap.At(pass) * state.Seconds);
        RunDueCalls(state);

        // A call may have started another clip, or this one again.
        if (ends && _playing == state && state.Elapsed >= state.Seconds)
        {
            Stop();
            state.Finished?.Invoke(state);
        }

        return _playing is not null;
    }

    private ClipFile? Find(string name)
    {
        foreach (var (key, clip) in _clips)
        {
            if (key == name)
            {
                return clip;
            }
        }

        return null;
    }

    private ClipTarget[] Bind(ClipState state)
    {
        var targets = new List<ClipTarget>(state.Clip.Tracks.Length);
        foreach (var track in state.Clip.Tracks)
        {
            if (Node.Path(track.Path) is not { } node)
            {
                App.Log.Warn($"{Node}: the clip \"{state.Name}\" moves \"{track.Path}\", which isn't there.");
            }
            else if (ClipTarget.Create(track, node) is { } target)
            {
                targets.Add(target);
            }
            else
            {
                App.Log.Warn($"{Node}: the clip \"{state.Name}\" has a track \"{track.What}\", which can't be moved.");
            }
        }

        return [.. targets];
    }

    private static void Show(ClipState state, float time)
    {
        foreach (var target in state.Targets!)
        {
            target.Show(time);
        }
    }

    private void RunDueCalls(ClipState state)
    {
        var calls = state.Clip.Calls;
        while (state.IsPlaying && calls.Length > 0)
        {
            // Calls of a repeating clip come again in each pass.
            var pass = state.NextCall / calls.Length;
            var call = calls[state.NextCall % calls.Length];
            var repeats = state.Wrap != Wrap.Once && state.Seconds > 0;
            if ((pass > 0 && !repeats) || (pass * (double)state.Seconds) + call.Time > state.Elapsed)
            {
                return;
            }

            state.NextCall++;
            var isKnown = false;
            foreach (var component in Node.Components.ToArray())
            {
                isKnown |= component.Class.Knows(call.Method);
                App.Guard(component, c => c.Class.Call(c, call.Method));
            }

            if (!isKnown)
            {
                App.Log.Warn($"{Node}: its clip calls {call.Method}(), which no component there has.");
            }
        }
    }
}
