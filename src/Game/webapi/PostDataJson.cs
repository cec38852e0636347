using Engine.Web;
using Torvane;

namespace Brevant;

/// <summary>Posts a text with the player's token as long as its owner is there.</summary>
public partial class PostDataJson
{
    public Routine result;
    public WebRequest? wwwRequest;

    public PostDataJson(Component owner, string json, string url) => result = owner.StartRoutine(Call(json, url));

    private IEnumerator<Wait> Call(string json, string url)
    {
        var request = new WebRequest("POST", url).WithHeader("Authorization", "Bearer " + GameInstance.UserToken).WithJson(json);
        request.Send().Forget();
        while (!request.IsDone)
            yield return Wait.Frame;
        wwwRequest = request;
    }
}
