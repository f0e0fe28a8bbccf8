using System.Collections;

namespace Brimoth;

/// <summary>Asks the player to review the game, in the game or else on its page.</summary>
public sealed class AOSInAppReview : KeptService<AOSInAppReview>
{
    /// <param name="url">The page.</param>
    public static void Request(string url) => Instance.StartRoutine(Instance.Ask(url));

    private IEnumerator Ask(string url)
    {
        var review = DeviceServices.Current.Store.Review();
        yield return review.WaitForCompletion(float.PositiveInfinity);
        if (!review.IsCompletedSuccessfully)
        {
            App.Device.Open(url);
        }
    }
}
