/*
 * Checks that names count as equal when they look equal, and that text without visible signs
 * counts as blank.
 */
namespace Morvex.Tests.Lib;

public sealed class VisibleTextTests
{
    [Theory]
    [InlineData("Annika", "annika")]
    [InlineData("Annika", "Ann\u200Bika")]
    [InlineData("Annika", "Annika\u3164")]
    [InlineData("Annika", "Annika\u20E3")]
    [InlineData("Annika", "\uFF21nnika")] // a wide letter
    [InlineData("Annika", "\u0410nnika")] // a Cyrillic one
    [InlineData("Zo\u00EB", "Zoe\u0308")]
    [InlineData("\u1EB7", "a\u0323\u0306")]
    [InlineData("\u1EB7", "\u0103\u0323")]
    [InlineData("a b", "a\u00A0b")]
    [InlineData("Bella", "BeIla")]
    [InlineData("Olaf", "0laf")]
    [InlineData("Bob", "\u0412o\u042C")] // Cyrillic capitals
    [InlineData("Hanna", "\u0397anna")] // a Greek one
    [InlineData("Ian", "Lan", false)]
    [InlineData("Lia", "Lla", false)]
    [InlineData("Zo\u00EB", "Zoe", false)]
    [InlineData("Annika", "Anika", false)]
    [InlineData("\u5E97\u4E3B", "\u5E97\u738B", false)]
    public void NamesAreOneWhenNobodyCanTellThemApart(string one, string other, bool same = true) =>
        Assert.Equal(same, VisibleText.Same(one, other));

    [Fact]
    public void WhatNobodySeesIsBlank()
    {
        Assert.True(VisibleText.IsBlank(" \u200B\u2800\u00AD\u3000"));
        // An emoji takes two chars, which have to be judged together.
        Assert.False(VisibleText.IsBlank("\U0001F600"));
    }
}
