/*
 * Ties the toggles, sliders, dropdowns and input fields below its object to the stored
 * preferences. On creation each gets its stored value, or keeps its own if there is none, and from
 * then on writes its changes back. Forgetting deletes the stored values and reopens the scene, so
 * that creation runs anew without them.
 */
using Engine;
using Engine.Storage;
using Engine.Widgets;

namespace Client;

/// <summary>Every control stores its value under its object's name and has it again the next time.</summary>
internal sealed class SettingsPage : Component
{
    private const string Prefix = "Sample/";

    protected override void OnCreated()
    {
        foreach (var toggle in GameObject.GetAllInChildren<Toggle>(true))
        {
            // Toggles in a group are neither restored nor stored.
            if (toggle.Group is not null)
                continue;
            // The name is the whole key, so two controls with the same name would share one value.
            toggle.SetSilently(Preferences.GetInt(Prefix + toggle.Name, toggle.IsOn ? 1 : 0) != 0);
            toggle.onValueChanged.Add(isOn => Preferences.SetInt(Prefix + toggle.Name, isOn ? 1 : 0));
        }
        foreach (var slider in GameObject.GetAllInChildren<Slider>(true))
        {
            slider.SetSilently(Preferences.GetFloat(Prefix + slider.Name, slider.Value));
            slider.onValueChanged.Add(value => Preferences.SetFloat(Prefix + slider.Name, value));
        }
        foreach (var dropdown in GameObject.GetAllInChildren<Dropdown>(true))
        {
            dropdown.SetSilently(Preferences.GetInt(Prefix + dropdown.Name, dropdown.Value));
            dropdown.onValueChanged.Add(value => Preferences.SetInt(Prefix + dropdown.Name, value));
        }
        foreach (var field in GameObject.GetAllInChildren<InputField>(true))
        {
            field.SetSilently(Preferences.GetString(Prefix + field.Name, field.Text));
            // Stored when editing ends, not at each letter.
            field.onEndEdit.Add(text => Preferences.SetString(Prefix + field.Name, text));
        }
    }

    /// <summary>Forgets everything; the next opening starts with what the document says.</summary>
    public void Forget()
    {
        // Deleting comes before reopening, because the new page reads the preferences as it is
        // created.
        foreach (var control in GameObject.GetAllInChildren<Selectable>(true))
            Preferences.Delete(Prefix + control.Name);
        Scenes.Open(GameObject.Scene!.Name);
        Scenes.Close(GameObject.Scene!);
    }
}
