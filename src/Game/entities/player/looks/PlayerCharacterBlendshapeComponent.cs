/*
 * Keeps one weight for each slider and puts them on the model's shapes. SetData stores a value and
 * writes it to the entity's public floats under a hashed id; any operation on those floats makes
 * ReadSavedData load all the values again. Neither touches the model: they set _applying, and the
 * next EntityUpdate writes the weights. Without a model, EntityAwake leaves _setupProperly false
 * and nothing is stored or shown.
 */
using Engine.Net;
using Engine.Pictures;

namespace Torvane;

/// <summary>Shapes of the body that a player sets by sliders. Everybody learns them from the character's public values.</summary>
public partial class PlayerCharacterBlendshapeComponent : BaseGameEntityComponent<BasePlayerCharacterEntity>
{
    public string settingIdPrefix = "";
    public ModelView? skinnedMeshRenderer;
    public BlendshapeOption[] options = [];

    private readonly Dictionary<string, int> _blendshapeIndexesByName = [];
    private float[] _currentValues = [];
    private bool _setupProperly;
    /// <summary>
    /// Several changes between two updates cost a single pass over the shapes.
    /// </summary>
    private bool _applying;

    public string GetSettingId(BlendshapeOption option) => settingIdPrefix + option.blendshapeName;

    public int GetHashedSettingId(BlendshapeOption option) => GenericUtils.GenerateHashId(GetSettingId(option));

    public float GetData(int optionIndex) => IsOption(optionIndex) ? _currentValues[optionIndex] : 0;

    public void SetData(int optionIndex, float value)
    {
        if (!IsOption(optionIndex))
            return;
        _currentValues[optionIndex] = value;
        _applying = true;
        Entity.SetPublicFloat32(GetHashedSettingId(options[optionIndex]), value);
    }

    public override void EntityAwake()
    {
        if (skinnedMeshRenderer is null)
            return;
        _setupProperly = _applying = true;
        // One value for each option, in the same order. The options must keep their number from
        // here on, as IsOption checks an index against them alone.
        _currentValues = Array.ConvertAll(options, option => option.defaultValue);
        for (var i = 0; i < skinnedMeshRenderer.Shapes.Length; i++)
            _blendshapeIndexesByName[skinnedMeshRenderer.Shapes[i].name] = i;
        Entity.onPublicFloatsOperation += OnPublicFloatsOperation;
    }

    public override void EntityStart() => ReadSavedData();

    public override void EntityUpdate()
    {
        if (!_applying)
            return;
        _applying = false;
        for (var i = 0; i < options.Length; i++)
        {
            // An option whose shape the model lacks is passed over here, though its value is still
            // kept and saved.
            if (_blendshapeIndexesByName.TryGetValue(options[i].blendshapeName, out var index))
                skinnedMeshRenderer!.SetWeight(index, _currentValues[i]);
        }
    }

    public override void EntityOnDestroy() => Entity.onPublicFloatsOperation -= OnPublicFloatsOperation;

    private bool IsOption(int index) => _setupProperly && index >= 0 && index < options.Length;

    private void OnPublicFloatsOperation(SyncListOperation operation, int index) => ReadSavedData();

    private void ReadSavedData()
    {
        if (!_setupProperly)
            return;
        // What was never saved keeps its present value, which at first is the option's default.
        for (var i = 0; i < options.Length; i++)
            _currentValues[i] = Entity.PublicFloats.GetValue(GetHashedSettingId(options[i]), _currentValues[i]);
        _applying = true;
    }

    /// <summary>A slider.</summary>
    public partial struct BlendshapeOption
    {
        public string blendshapeName;
        public float defaultValue;
    }
}
