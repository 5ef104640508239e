Console.Error.WriteLine("The realm is not built yet.");
