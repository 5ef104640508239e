namespace Morvex.Engine;

/// A large texture that small pictures share.
sealed class Page;
