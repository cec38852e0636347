/*
 * Binds the generic reward view to its item and data types.
 */
using Toolkit;

namespace QuillonUtils.Example;

public class ExampleRewardPanel : BaseLoginRewardView<BaseUIRewardItem, BaseLoginRewardMasterData>;
