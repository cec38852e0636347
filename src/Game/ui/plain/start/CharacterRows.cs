/*
 * Fills a list with copies of a template row and leaves it to the toggle group to keep one of them
 * chosen. The owner sets onChosen, then calls Clear, Add for each character and Choose. Nothing
 * stores the choice apart: Chosen reads it from the toggles.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A list of characters, of which one is chosen.</summary>
public sealed class CharacterRows : Component
{
    [Authored] private GameObject content = null!;
    [Authored] private CharacterRow row = null!;
    [Authored] private ToggleGroup group = null!;

    private readonly List<CharacterRow> rows = [];

    [RunTime] public Action<PlayerCharacterData>? onChosen;

    public int Count => rows.Count;

    public PlayerCharacterData? Chosen => rows.Find(entry => entry.Toggle.IsOn)?.Character;

    public void Clear()
    {
        foreach (var old in rows)
            old.GameObject.DestroyNow();
        rows.Clear();
    }

    public void Add(PlayerCharacterData character, string title, string detail)
    {
        var added = row.Copy(content);
        added.GameObject.SetActive(true);
        added.Show(character, title, detail);
        added.Toggle.Group = group;
        added.Toggle.onValueChanged.Add(isOn =>
        {
            // The row that is switched off reports a change too, and is passed over.
            if (isOn)
                onChosen?.Invoke(character);
        });
        rows.Add(added);
    }

    /// <summary>The one with this id, or the first.</summary>
    public void Choose(string? id = null)
    {
        // With no rows nothing is chosen and onChosen stays silent, so the caller has to handle an
        // empty list.
        if ((rows.Find(entry => entry.Character.Id == id) ?? rows.FirstOrDefault()) is { } found)
            found.Toggle.IsOn = true;
    }
}
