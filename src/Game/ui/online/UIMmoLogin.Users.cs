using Brevant;
using Engine.Storage;
using Newtonsoft.Json;

namespace Torvane.MMO;

// Who has signed in here before.
public partial class UIMmoLogin
{
    public GameObject? userListPopup;
    public Transform? userContainer;
    public RememberUserItem? rememberUserItem;

    private readonly List<RememberUserItem> rememberUserItemList = [];
    private Dictionary<string, string> userDict = [];

    public void TryOpenUserListPanel()
    {
        if (Preferences.GetString(keyUserList).Length == 0)
            return;
        for (var i = rememberUserItemList.Count - 1; i >= 0; i--)
            rememberUserItemList[i].GameObject.Destroy();
        rememberUserItemList.Clear();
        ReadUserList();
        if (userDict.Count == 0)
            return;
        foreach (var (username, password) in userDict.ToArray())
        {
            if (string.IsNullOrWhiteSpace(username) || password.Length == 0)
                userDict.Remove(username);
            else if (rememberUserItem is not null)
                AddEntry(rememberUserItem.Copy(userContainer?.GameObject, active: true), username, password);
        }
        userListPopup?.SetActive(rememberUserItemList.Count > 0);
    }

    private void AddEntry(RememberUserItem entry, string username, string password)
    {
        rememberUserItemList.Add(entry);
        entry.Init(username, password);
        entry.LoginButton?.onClick.Add(() =>
        {
            uiTextUsername?.text = entry.UserName;
            uiTextPassword?.text = entry.Password;
            Login();
        });
        entry.removeButton?.onClick.Add(() =>
        {
            rememberUserItemList.Remove(entry);
            entry.GameObject.Destroy();
            userDict.Remove(username);
            Credentials.Remove(KeyOf(username));
            WriteUserList();
        });
    }

    // Nobody's name is that of another secret.
    private static string KeyOf(string username) => $"user {username}";

    /// <param name="isRight">The server has let him in with it. Until then a slip mustn't replace the one that is known.</param>
    private void Remember(bool isRight)
    {
        if (toggleRememberUsername is not { IsOn: true } || string.IsNullOrWhiteSpace(Username) || string.IsNullOrWhiteSpace(Password))
            return;
        var isNew = !userDict.ContainsKey(Username);
        if (!isNew && !isRight)
            return;
        userDict[Username] = Password;
        Credentials.Set(KeyOf(Username), Password);
        if (isNew)
            WriteUserList();
    }

    private void ReadUserList()
    {
        userDict = [];
        foreach (var username in ReadNames())
            userDict[username] = Credentials.Get(KeyOf(username));
    }

    private IEnumerable<string> ReadNames()
    {
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(Preferences.GetString(keyUserList))?.Keys.ToArray() ?? [];
        }
        catch (JsonException error)
        {
            Log.Warning($"the list of remembered users can't be read: {error.Message}");
            return [];
        }
    }

    private void WriteUserList() => Preferences.SetString(keyUserList, JsonConvert.SerializeObject(userDict.Keys.ToDictionary(name => name, _ => "")));
}
