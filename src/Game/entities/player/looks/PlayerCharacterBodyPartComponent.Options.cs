using Engine.Pictures;

namespace Torvane;

// What a player can choose from.
public partial class PlayerCharacterBodyPartComponent
{
    public partial class ModelOption
    {
        public string defaultTitle = "";
        public LanguageData[] languageSpecificTitles = [];
        public Sprite? icon;

        /// <summary>None for a part that isn't there.</summary>
        public EquipmentModel[] models = [];

        public ColorOption[] colors = [];

        public string Title => Language.GetText(languageSpecificTitles, defaultTitle);
    }

    public partial class ColorOption
    {
        public string defaultTitle = "";
        public LanguageData[] languageSpecificTitles = [];
        public Sprite? icon;
        public Colour iconColor = Colour.White;

        /// <summary>One for each of the option's models.</summary>
        public ModelColorSetting[] ModelColorSettings = [];

        public string Title => Language.GetText(languageSpecificTitles, defaultTitle);
    }

    public partial class ModelColorSetting
    {
        public Material[] materials = [];

        /// <summary>One for each further object of the model.</summary>
        public MaterialGroup[] materialGroups = [];
    }

    public partial class MaterialGroup
    {
        public Material[] materials = [];
    }
}
