namespace Brimoth.Engine;

/// <summary>The sound output of a game, and the volume that all its sources share.</summary>
public sealed class Audio(App app)
{
    private float _volume = 1;

    public ISoundOutput? Output { get; set; }

    /// <summary>The master volume: 0 while asleep and during a break.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            if (_volume != value)
            {
                _volume = value;
                foreach (var source in app.Root.AllBelow<AudioSource>())
                {
                    source.Refresh();
                }
            }
        }
    }
}
