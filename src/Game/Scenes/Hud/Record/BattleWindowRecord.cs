namespace Brimoth;

/// <summary>A record of the last minute, which moves on once a second.</summary>
public abstract class BattleWindowRecord
{
    private float _time;

    /// <summary>The sums have changed since the panel showed them.</summary>
    public bool _isUpdate;

    /// <summary>However long the frame, it moves on by one second at most.</summary>
    public void AddTime(float deltaTime)
    {
        _time += deltaTime;
        if (_time >= 1)
        {
            _time -= 1;
            Calc();
            _isUpdate = true;
        }
    }

    protected abstract void Calc();

    protected void Restart() => (_time, _isUpdate) = (0, true);
}
