namespace Brimoth;

/// <summary>Returns to a scene after a while, for boxes that nobody may be there to answer.</summary>
public sealed class SceneChangeTimer : Component
{
    private string _changeScene = SceneNames.Title;
    private float _delay = 600;
    private double _currentTime;
    private bool _isInit;

    /// <summary>Counts from now on, on scaled time.</summary>
    public void Init(string changeScene, float delay)
    {
        _changeScene = changeScene;
        _delay = delay;
        _currentTime = Time.Now;
        _isInit = true;
    }

    public void Stop() => _isInit = false;

    protected override void OnUpdate()
    {
        if (_isInit && Time.Now > _currentTime + _delay)
        {
            _isInit = false;
            SceneDirector.AbortToScene(_changeScene);
        }
    }
}
