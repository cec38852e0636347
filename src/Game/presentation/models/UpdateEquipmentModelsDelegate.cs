/*
 * Describes handlers that get a character model with its equipment models and sockets, in
 * collections that they can change.
 */
namespace Torvane;

public delegate void UpdateEquipmentModelsDelegate(
    BaseCharacterModel characterModel,
    Dictionary<string, EquipmentModel> showingModels,
    Dictionary<string, EquipmentModel> storingModels,
    HashSet<string> unequippingSockets
);
