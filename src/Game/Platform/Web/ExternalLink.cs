namespace Brimoth;

/// <summary>Addresses that the system opens in a program of its own: a browser, or one for mails.</summary>
public static class ExternalLink
{
    private const int NoProgramText = 830502;
    private const float ReadingSeconds = 4;

    /// <summary>Without such a program the player reads the address.</summary>
    /// <param name="openingText">Said when it opens; 0 for nothing.</param>
    public static void Open(string address, int openingText = 0) => _ = OpenAndTell(address, openingText);

    private static async Task OpenAndTell(string address, int openingText)
    {
        if (!await App.Current.Device.Open(address))
        {
            var shown = new Uri(address) is { Scheme: "mailto" } mail ? $"{mail.UserInfo}@{mail.Host}" : address;
            InstanceMsg.AddMsg(Texts.Format(NoProgramText, shown), duration: ReadingSeconds);
        }
        else if (openingText > 0)
        {
            InstanceMsg.AddMsg(openingText);
        }
    }
}
