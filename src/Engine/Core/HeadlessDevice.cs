/*
 * Answers with fixed or settable values, apart from the host's real system version, and records
 * opened addresses and the screen sleep setting instead of acting on them.
 */
namespace Brimoth.Engine;

/// <summary>The device of tests and tools.</summary>
public class HeadlessDevice : IDevice
{
    public string Locale { get; set; } = "en-US";

    public string System => Environment.OSVersion.VersionString;

    public string Model => "headless";

    public long MemoryMegabytes => 8192;

    public string Clipboard { get; set; } = "";

    /// <summary>The addresses asked for, in order.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>The system has programs for addresses.</summary>
    public bool HasPrograms { get; set; } = true;

    /// <summary>
    /// The address is recorded even when HasPrograms is false. The task is already complete, so an
    /// await on it goes on without a pause.
    /// </summary>
    public Task<bool> Open(string address)
    {
        Opened.Add(address);
        return Task.FromResult(HasPrograms);
    }

    public void SetTextInput(bool on) { }

    public virtual void Notify(string title, string text) { }

    public bool MayScreenSleep { get; private set; }

    public void SetScreenSleep(bool isAllowed) => MayScreenSleep = isAllowed;

    public void ShowCursor(bool isShown) { }
}
