using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A room of the house and how it looks.</summary>
public partial class RoomData
{
    /// <summary>Of the skill that stands for it.</summary>
    public string Id = "";

    /// <summary>Seen until somebody lives here.</summary>
    public Image Image = null!;

    public Button button = null!;

    /// <summary>Its name and level.</summary>
    public UICharacterSkill? sign;

    /// <summary>One for each ten levels.</summary>
    public GameObject[] roomPrefabs = [];

    public GameObject? buildingPrefab;

    [RunTime] public CharacterSkill? CharacterSkill;
    [RunTime] public HomeSkill? HomeSkill;
    [RunTime] public GameObject? RoomObject;

    /// <summary>In place of the one that is seen.</summary>
    internal void Show(GameObject template)
    {
        RoomObject?.Destroy();
        RoomObject = template.Copy(Image.GameObject);
    }
}
