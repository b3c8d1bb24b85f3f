using Quadrille.Tests.Engine.Storage;

// Some tests need a process of their own that they can kill; it starts here.
if (args is ["write-store", var folder])
    StoreWriter.WriteWithoutPause(folder);
