/*
 * Makes a new character from a typed name and a chosen class. Each opening starts afresh:
 * OnEnabled rebuilds the class rows, each holding a nameless sample, and choosing one passes it to
 * Show for the text and the stand. Create checks the name, saves a character with the sample's
 * class and entity, and hands it to onCreated.
 */
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A name and a class make a new character.</summary>
public sealed class NewCharacterPage : Component
{
    [Authored] private InputField nameField = null!;
    [Authored] private Label error = null!;
    [Authored] private CharacterRows classes = null!;
    [Authored] private Label about = null!;
    [Authored] private CharacterStand stand = null!;

    /// <summary>Saved already.</summary>
    [RunTime] public Action<PlayerCharacterData>? onCreated;

    protected override void OnEnabled()
    {
        // Has to be set before Choose below, whose choice fills the text and the stand.
        classes.onChosen = Show;
        error.Text = "";
        nameField.SetSilently("");
        if (GameInstance.Singleton.Exists())
            nameField.CharacterLimit = GameInstance.Singleton.maxCharacterNameLength;
        classes.Clear();
        foreach (var (entityId, entity) in GameInstance.PlayerCharacterEntities)
        {
            // An entity can carry several classes, and a class that two entities carry gets two
            // rows, since the row also decides the entity.
            foreach (var playerCharacter in entity.CharacterDatabases)
            {
                // Serves for showing and for its two ids; it is never saved itself.
                var sample = new PlayerCharacterData().SetNewPlayerCharacterData("", playerCharacter.DataId, entityId, 0);
                classes.Add(sample, playerCharacter.Title, ListHands(playerCharacter));
            }
        }
        classes.Choose();
    }

    /// <summary>The player types the name next.</summary>
    public void AskForName() => nameField.Activate();

    // Enter ends the typing, and what could come next but the start?
    protected override void OnFrame()
    {
        // Without the look at the focus, Enter pressed anywhere on the page would make a
        // character.
        if (Keyboard.WentDown(Key.Enter) && Focus.Current == nameField.GameObject)
            Create();
    }

    public void Create()
    {
        // Spaces around the name don't count towards its length: " Bo " has two letters.
        var name = nameField.Text.Trim();
        var instance = GameInstance.Singleton;
        if (classes.Chosen is not { } sample)
            return;
        if (name.Length < instance.minCharacterNameLength)
            Refuse(UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_SHORT);
        else if (name.Length > instance.maxCharacterNameLength)
            Refuse(UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_LONG);
        else
            Create(name, sample);
    }

    private void Create(string name, PlayerCharacterData sample)
    {
        // A new object with an id of its own, because the sample stays with its row and can be
        // used again.
        var created = new PlayerCharacterData { Id = GenericUtils.GetUniqueId() };
        created.SetNewPlayerCharacterData(name, sample.DataId, sample.EntityId, 0);
        // Saved before onCreated is called, as StartMenu then loads the list from the save system
        // and looks for this id.
        GameInstance.Singleton.SaveSystem.SaveCharacter(created);
        onCreated?.Invoke(created);
    }

    private void Refuse(UITextKeys message)
    {
        error.Text = LanguageManager.GetText(message.ToString());
        AskForName();
    }

    private void Show(PlayerCharacterData sample)
    {
        about.Text = GameInstance.PlayerCharacters.GetValueOrDefault(sample.DataId)?.Description ?? "";
        stand.Show(sample);
    }

    /// <summary>
    /// OfType passes over null, so an empty hand leaves no stray comma.
    /// </summary>
    private static string ListHands(PlayerCharacter playerCharacter) =>
        string.Join(", ", new[] { playerCharacter.RightHandEquipItem, playerCharacter.LeftHandEquipItem }.OfType<BaseItem>().Select(item => item.Title));
}
