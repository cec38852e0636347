using Torvane;

namespace Brevant;

/// <summary>The player as he would look in a class, and for each of its styles somebody who has chosen it.</summary>
public sealed class ClassPicture : Component
{
    [Authored] private HeroPicture hero = null!;

    /// <summary>A class without one is seen in what it begins with.</summary>
    [Authored] private List<StyleOutfit> outfits = [];

    public void Show(string className, AutoUpSkillsManager.EAttributeType? style = null)
    {
        if (style is not null && outfits.Find(each => each.Class == className && each.Type == style) is { } outfit)
            Wear(outfit.clothes, outfit.right, outfit.left, outfit.FindLooks());
        else if (GameInstance.PlayerCharacters.TryGetValue(BaseGameData.MakeDataId(className), out var shown))
            Wear(shown.ArmorItems, shown.RightHandEquipItem, shown.LeftHandEquipItem);
    }

    private void Wear(IEnumerable<BaseItem?> clothes, BaseItem? right, BaseItem? left, List<CharacterDataInt32>? looks = null)
    {
        var hands = new EquipWeapons();
        if (right is not null)
            hands.rightHand = CharacterItem.Create(right);
        if (left is not null)
            hands.leftHand = CharacterItem.Create(left);
        hero.TryOn([.. clothes.OfType<BaseItem>().Select(item => CharacterItem.Create(item))], hands, looks);
    }

    public partial class StyleOutfit
    {
        public string Class = "";
        public AutoUpSkillsManager.EAttributeType Type;
        public BaseItem[] clothes = [];
        public BaseItem? right;
        public BaseItem? left;

        // As they are counted where players choose them.
        public int face;
        public int skin;
        public int hair;
        public int hairColour;
        public int beard;

        public List<CharacterDataInt32> FindLooks()
        {
            var looks = new List<CharacterDataInt32>();
            foreach (var (setting, choice) in ((string, int)[])[("Face", face), ("SkinColour", skin), ("Hair", hair), ("HairColour", hairColour), ("Beard", beard), ("BeardColour", hairColour)])
                looks.SetValue(GenericUtils.GenerateHashId(setting), choice);
            return looks;
        }
    }
}
