using Quadrille.Tests.Engine.Storage;
using Quadrille.Tests.Game.Meta;

// Some tests need a process of their own that they can kill; it starts here.
if (args is ["write-store", var folder])
    StoreWriter.WriteWithoutPause(folder);
else if (args is ["open-store", var shared, var hasLocks])
    OtherGame.Open(shared, bool.Parse(hasLocks));
else if (args is ["win-prizes", var progress])
    PrizeWinner.WinWithoutPause(progress);
