/*
 * Gives text tables distinct types, which attributes can name as type arguments.
 */
namespace Morvex.Lib;

public class HeroDescInfoSource : TextSource;

public class EquipSuiteDescInfoSource : TextSource;

public class AvatarIconGetwayDescInfoSource : TextSource;
