namespace Brimoth;

/// <summary>Hides and shows its node, as screens do to play an effect again.</summary>
public sealed class Replay : Component
{
    public void Begin(float delay)
    {
        Node.SetActive(false);
        InvokeRepeating(Again, delay, 1.6f);
    }

    private void Again()
    {
        Node.SetActive(false);
        Node.SetActive(true);
    }
}
